namespace Plumefrolic;

/// <summary>One side of a match: how it stands, and in a play-off how near the ball came.</summary>
public sealed class UINameCardMatch : UI_NameCardBase
{
    public SceneObject mBgRed;
    public SceneObject mBgBlue;
    public Q4Text mTotalScoreRed;
    public Q4Text mTotalScoreBlue;
    public Q4Text m_sCurBirdPoint;

    /// <summary>An observer sees the watched side as the own one.</summary>
    public override void SetCurPlayer(NetPlayer player)
    {
        base.SetCurPlayer(player);
        bool own = Room.IsObserverMode ? player.userVexaKey == Room.ObserverTargetPlayerVexaKey : player == Room.m_tMyPlayer;
        (mBgRed.Active, mBgBlue.Active) = (own, !own);
    }

    protected override bool Refresh(NetPlayer player)
    {
        SetCurMatchResult(player.mRoundingRecords.TotalMatchHoleRecord);
        bool isNew = RefreshShotCount(player);
        m_sCurBirdPoint.Object.Active = CTerrain.Instance.IsExtraHole();
        if (!m_sCurBirdPoint.Object.Active) return isNew;
        m_sStrokes.Object.Active = false;
        if (Golfer is { } golfer) SetRemainDistance(golfer, player);
        return isNew;
    }

    /// <summary>The other side may have won the hole before this one's ball is in.</summary>
    protected override bool HasScore(Q4.GAME.Records records, byte hole) => records.IsHoleOut(hole);

    static CPlayer? Own =>
        Room.IsObserverMode ? CPlayerManager.GetRoomPlayerByVexaID(Room.ObserverTargetPlayerVexaKey) : CPlayerManager.MyPlayerInstance();

    /// <param name="result">Holes by which this side leads.</param>
    public void SetCurMatchResult(int result) => mTotalScoreRed.text = mTotalScoreBlue.text = MatchModeManager.GetLeadText(result);

    /// <summary>A ball that is in has its badge. No distance is told before both strokes, nor of a ball that is lost.</summary>
    void SetRemainDistance(CPlayer golfer, NetPlayer player)
    {
        (Q4.GAME.Records records, byte hole) = (player.mRoundingRecords.mRecords, CTerrain.Instance.GetHoleIndex());
        bool known = HasStruck(golfer) && !player.IsPenaltyStroke && !records.HasLostBall(hole) && HasStruck(Own);
        m_sCurBirdPoint.text = records.IsHoleOut(hole) ? "" : !known ? "-" : Units.GetDistanceString(golfer.GetRemainDistance(), "0.0");
    }

    /// <summary>Once the hole is over, only its record knows of the stroke.</summary>
    static bool HasStruck(CPlayer? golfer) =>
        golfer is { IsSkipShotCountUpdate: false } && golfer.GetNetPlayer() is { mRoundingRecords.mRecords: var records }
        && (records.GetHoleRecord(CTerrain.Instance.GetHoleIndex()) ?? records.GetLastShotRecord())?.mShotCount > 0;

    /// <summary>An observer changes sides by it; a player opens the score card.</summary>
    public void OnClick()
    {
        if (!Room.IsObserverMode)
        {
            ShowScoresAtRest();
            return;
        }
        if (HubID == Room.ObserverCurrentPlayerVexaKey || Clock.RealTime - Room.ObserverChangeTime <= CConst.OBSERVER_CHANGE_BLOCK_TIME)
            return;
        if (CTerrain.Instance.IsExtraHole() && !Room.IsFriendlyMatchGame) return;
        Network.GAME_REQ_CHANGE_OBSERVATION(HubID);
        Room.ObserverCurrentPlayerVexaKey = HubID;
    }
}
