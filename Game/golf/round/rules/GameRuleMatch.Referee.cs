using Q4.GAME;

namespace Plumefrolic;

/// <content>The referee of a match against the computer: whose turn it is, who has won the hole, and when the match is over.</content>
public sealed partial class GameRuleMatch
{
    bool isEndedSingleMatch;

    /// <summary>The player has had enough of a match against the computer.</summary>
    public bool IsSingleMatchGiveUp { get; private set; }

    static byte Hole => CTerrain.Instance.GetHoleIndex();

    /// <summary>A level match goes on with one stroke each: the nearer one wins.</summary>
    static bool IsPlayOff => CTerrain.Instance.IsExtraHole();

    /// <param name="parameters">The key of the participant whose ball rests.</param>
    public void OnGameSingleMatchBallStop(MessageParam[] parameters)
    {
        if (isEndedSingleMatch || parameters[0].m_ParamObject is not long key || Room.GetPlayerByVexaID(key) is not { } player || Opponent is not { } opponent) return;
        player.mRoundingRecords.mRecords.IsSingleMatchShotCountCorrection = true;
        if (IsHoleEnd(Local.mRoundingRecords.mRecords, opponent.mRoundingRecords.mRecords, Hole, IsPlayOff))
        {
            ProcessHoleEnd(opponent);
            return;
        }
        NetPlayer other = player == Local ? opponent : Local;
        SetNextPlayer(IsThrough(other) ? player : other);
    }

    /// <summary>
    /// A match that was cut off goes on with the judgement of the last ball. If that was spoken already, it was the own golfer's turn, for
    /// the match is only kept at his strokes and after the other's.
    /// </summary>
    public void ContinueMatch()
    {
        NetPlayer? unjudged = Room.Players.FirstOrDefault(static player => !player.mRoundingRecords.mRecords.IsSingleMatchShotCountCorrection);
        if (unjudged is null) SetNextPlayer(Local);
        else OnGameSingleMatchBallStop([new MessageParam(unjudged.userVexaKey)]);
    }

    /// <summary>The hole is lost, and the match with it.</summary>
    public void SetSingleMatchGiveUp()
    {
        isEndedSingleMatch = IsSingleMatchGiveUp = true;
        Matches.giveUpPlayerVexaKey = Local.userVexaKey;
        Network.PushNotice(Room.MakeHoleResultForSingleMatchGiveUp());
    }

    static bool IsThrough(NetPlayer player) => IsThrough(player.mRoundingRecords.mRecords, Hole, IsPlayOff);

    static bool IsThrough(Records records, byte hole, bool isPlayOff) => records.IsHoleOut(hole) || isPlayOff && records.GetHoleShotCount(hole) > 1;

    /// <summary>A side that has holed out waits only as long as the other can still catch up.</summary>
    static bool IsHoleEnd(Records mine, Records theirs, byte hole, bool isPlayOff)
    {
        if (isPlayOff) return IsThrough(mine, hole, isPlayOff) && IsThrough(theirs, hole, isPlayOff);
        (int own, int other) = (mine.GetHoleShotCount(hole), theirs.GetHoleShotCount(hole));
        return mine.IsHoleOut(hole) && (own < other || own == other && theirs.IsHoleOut(hole)) || theirs.IsHoleOut(hole) && other < own;
    }

    /// <summary>Whether nobody can turn the match any more.</summary>
    /// <param name="left">Holes to play; a match that is level after the last one goes into a play-off.</param>
    static bool IsDecided(int lead, int left, bool isPlayOff) => isPlayOff || (left > 0 ? Math.Abs(lead) > left : lead != 0);

    /// <summary>The same of a match that was cut off on a hole, maybe before the last ball there was judged.</summary>
    /// <param name="holes">Without a play-off.</param>
    public static bool IsDecided(Records mine, Records theirs, byte hole, int holes)
    {
        bool isPlayOff = hole > holes;
        int unjudged = mine.HasSingleMatchHoleResult(hole) ? 0 : Math.Sign(theirs.GetHoleShotCount(hole) - mine.GetHoleShotCount(hole));
        return IsHoleOver(mine, theirs, hole, isPlayOff) && IsDecided(mine.SingleMatchLead + unjudged, holes - hole, isPlayOff);
    }

    public static bool IsHoleOver(Records mine, Records theirs, byte hole, bool isPlayOff) =>
        mine.HasSingleMatchHoleResult(hole) || IsHoleEnd(mine, theirs, hole, isPlayOff);

    void ProcessHoleEnd(NetPlayer opponent)
    {
        isEndedSingleMatch = true;
        UIWindowManager.Instance?.GetPopup<UIPauseWindow>()?.OnClose(); // time may have decided the hole behind it
        CalcSingleMatchHoleResult(opponent);
        Network.PushNotice(Room.MakeHoleResultForSingleMatch());
    }

    static void CalcSingleMatchHoleResult(NetPlayer opponent)
    {
        (Records mine, Records theirs) = (Local.mRoundingRecords.mRecords, opponent.mRoundingRecords.mRecords);
        float lead = IsPlayOff ? DistanceLeft(opponent) - DistanceLeft(Local) : theirs.GetHoleShotCount(Hole) - mine.GetHoleShotCount(Hole);
        mine.AddSingleMatchHoleResult(Hole, lead > 0f ? eRESULT.WINNER : lead < 0f ? eRESULT.LOSE : eRESULT.DRAW);
        theirs.AddSingleMatchHoleResult(Hole, lead < 0f ? eRESULT.WINNER : lead > 0f ? eRESULT.LOSE : eRESULT.DRAW);
    }

    /// <summary>From the ball to the cup. A lost ball is farther than any other.</summary>
    static float DistanceLeft(NetPlayer player)
    {
        Records records = player.mRoundingRecords.mRecords;
        if (records.IsHoleOut(Hole)) return 0f;
        CTerrain terrain = CTerrain.Instance;
        return records.GetLastShotRecord() is { } last && last.CurBallPos != last.PreBallPos && !CTerrain.IsOBWaterTerrainType(terrain.GetTerrainType(last.CurBallPos))
            ? CUtil.GetDistXZ(last.CurBallPos, terrain.GetHolePos())
            : float.MaxValue;
    }

    static void SetNextPlayer(NetPlayer player) => Network.PushNotice(new sGAME_NOT_GAME_NEXT_PLAYER
    {
        nextShotPlayerVexaKey = player.userVexaKey,
        shotStartTime = ServerClock.GetCurrentTime().DBTIMESTAMP(),
        isOrderTurn = true,
        isTurnStart = true,
    });

    /// <summary>The hole's result has been seen: on to the next one, unless nobody can turn the match any more.</summary>
    public override void EndHoleResultDirection(MessageParam[] parameters)
    {
        base.EndHoleResultDirection(parameters);
        UIWindowManager.Instance?.InGame?.GetGameUI<UIHoleResultInfoMatch>()?.Init(CTerrain.Instance.IsExtraHole());
        if (Room.IsMultiGame) return;
        CStage stage = CTerrain.Instance.mCurStage;
        int left = stage.HoleCount - Hole;
        if (IsSingleMatchGiveUp || IsDecided(Room.SingleMatchLead, left, IsPlayOff))
        {
            MessageQueue.SendEvent("SceneMainGame/ShowRoundResult", ResultDelay, []);
            return;
        }
        if (left <= 0) stage.StartExtraHole();
        CreateHoleInfoAndPushRcvPacket([new MessageParam(CEngine.Instance!.m_nRoundingIndex)]);
    }
}
