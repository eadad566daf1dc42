namespace Plumefrolic;

/// <summary>One side of a match, with the current result, and in a play-off the ball's distance to the cup.</summary>
public sealed class UINameCardMatch : UI_NameCardBase
{
    public SceneObject mBgRed;
    public SceneObject mBgBlue;
    public Q4Text mTotalScoreRed;
    public Q4Text mTotalScoreBlue;
    public Q4Text m_sCurBirdPoint;

    /// <summary>Shows the player's own side in its colour; for a watcher, the watched side.</summary>
    public override void SetCurPlayer(NetPlayer player)
    {
        base.SetCurPlayer(player);
        bool isOwnSide = Room.IsObserverMode ? player.userVexaKey == Room.ObserverTargetPlayerVexaKey : player == Room.m_tMyPlayer;
        (mBgRed.Active, mBgBlue.Active) = (isOwnSide, !isOwnSide);
    }

    protected override bool Refresh(NetPlayer player)
    {
        SetCurMatchResult(player.mRoundingRecords.TotalMatchHoleRecord);
        bool hasChanged = RefreshShotCount(player);
        m_sCurBirdPoint.Object.Active = Terrain.IsExtraHole();
        if (!m_sCurBirdPoint.Object.Active) return hasChanged;
        m_sStrokes.Object.Active = false;
        if (Golfer is { } golfer) SetRemainDistance(golfer, player);
        return hasChanged;
    }

    /// <summary>The other side may have won the hole before this ball is in the cup.</summary>
    protected override bool HasScore(Q4.GAME.Records records, byte hole) => records.IsHoleOut(hole);

    static CPlayer? OwnGolfer =>
        Room.IsObserverMode ? CPlayerManager.GetRoomPlayerByVexaID(Room.ObserverTargetPlayerVexaKey) : CPlayerManager.MyPlayerInstance();

    /// <param name="result">The number of holes by which this side leads.</param>
    public void SetCurMatchResult(int result) => mTotalScoreRed.text = mTotalScoreBlue.text = MatchModeManager.GetLeadText(result);

    /// <summary>
    /// Shows the distance to the cup after both strokes. A holed ball has its badge instead, and a lost one has no distance.
    /// </summary>
    void SetRemainDistance(CPlayer golfer, NetPlayer player)
    {
        (Q4.GAME.Records records, byte hole) = (player.mRoundingRecords.mRecords, Terrain.GetHoleIndex());
        bool hasDistance = HasStruck(golfer) && !player.IsPenaltyStroke && !records.HasLostBall(hole) && HasStruck(OwnGolfer);
        m_sCurBirdPoint.text = records.IsHoleOut(hole) ? "" : !hasDistance ? "-"
            : DistanceUnits.GetDistanceString(golfer.GetRemainDistance(), "0.0");
    }

    /// <summary>After the end of the hole, the stroke is only in the hole's record.</summary>
    static bool HasStruck(CPlayer? golfer) =>
        golfer is { IsSkipShotCountUpdate: false } && golfer.GetNetPlayer() is { mRoundingRecords.mRecords: var records }
        && (records.GetHoleRecord(Terrain.GetHoleIndex()) ?? records.GetLastShotRecord())?.mShotCount > 0;

    /// <summary>Opens the score card. For a watcher, switches to this side.</summary>
    public void OnClick()
    {
        if (!Room.IsObserverMode)
        {
            ShowScoresAtRest();
            return;
        }
        if (PlayerKey == Room.ObserverCurrentPlayerVexaKey || Clock.RealTime - Room.ObserverChangeTime <= CConst.OBSERVER_CHANGE_BLOCK_TIME)
            return;
        if (Terrain.IsExtraHole() && !Room.IsFriendlyMatchGame) return;
        Network.GAME_REQ_CHANGE_OBSERVATION(PlayerKey);
        Room.ObserverCurrentPlayerVexaKey = PlayerKey;
    }
}
