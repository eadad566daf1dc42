using Q4.GAME;

namespace Plumefrolic;

/// <content>The referee of a match against the computer: whose turn it is, who has won the hole, and when the match is over.</content>
public sealed partial class GameRuleMatch
{
    bool isEndedSingleMatch;

    /// <summary>A ball has come to rest on the hole's green, or in its cup.</summary>
    bool isGreenReached;

    /// <summary>
    /// Both sides strike by turns. Before a ball lies on the green, nobody waits for a recorded opponent; one who plays anew needs the player's own gauge.
    /// </summary>
    public bool IsSingleMatchTurnMode => isGreenReached || OpponentGolfer is not { UseReplayData: true };

    public override bool LetsOthersPlayOn => !IsSingleMatchTurnMode && !isEndedSingleMatch;

    static CPlayer? OpponentGolfer => Opponent is { } opponent ? CPlayerManager.GetRoomPlayerByVexaID(opponent.userVexaKey) : null;

    /// <summary>The player has had enough of a match against the computer.</summary>
    public bool IsSingleMatchGiveUp { get; private set; }

    static byte Hole => CTerrain.Instance.GetHoleIndex();

    /// <summary>A level match goes on with one stroke each: the nearer one wins.</summary>
    static bool IsPlayOff => CTerrain.Instance.IsExtraHole();

    /// <param name="parameters">The key of the participant whose ball rests.</param>
    public void OnGameSingleMatchBallStop(MessageParam[] parameters)
    {
        if (isEndedSingleMatch || parameters[0].m_ParamObject is not long key || Room.GetPlayerByVexaID(key) is not { } player || Opponent is not { } opponent) return;
        NetPlayer other = player == Local ? opponent : Local;
        bool hadTurns = IsSingleMatchTurnMode;
        bool flies = CPlayerManager.GetRoomPlayerByVexaID(other.userVexaKey) is { IsStrokeUnderWay: true };
        player.mRoundingRecords.mRecords.IsSingleMatchShotCountCorrection = true;
        isGreenReached |= HasReachedGreen(player);
        if (!flies && IsHoleEnd(Local.mRoundingRecords.mRecords, opponent.mRoundingRecords.mRecords, Hole, IsPlayOff))
        {
            ProcessHoleEnd(opponent);
            return;
        }
        if (hadTurns) SetNextPlayer(IsThrough(other) ? player : other);
        else if (isGreenReached) BeginTurns(player, opponent, flies);
        else if (player == Local) SetNextPlayer(Local);
        else OpponentGolfer?.NextShot();
    }

    /// <summary>
    /// If the opponent's ball has come to the green first, the player goes on with his stroke, which may decide the hole now. Else the opponent is
    /// watched: at a stroke of which nobody has seen anything so far, or while his ball still flies. Its rest gives the next turn.
    /// </summary>
    void BeginTurns(NetPlayer player, NetPlayer opponent, bool flies)
    {
        if (player == opponent)
        {
            if (CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer) golfer.TellWhatIsAtStake();
            return;
        }
        opponent.UpdateTime = 0f;
        SetNextPlayer(opponent, isTurnStart: !flies);
    }

    /// <summary>
    /// A match that was cut off goes on with the judgement of the last ball. If that was spoken already, it was the own golfer's turn, for
    /// the match is only kept at his strokes and after the other's. Without turns he goes on as well.
    /// </summary>
    public void ContinueMatch()
    {
        NetPlayer? unjudged = Room.Players.FirstOrDefault(static player => !player.mRoundingRecords.mRecords.IsSingleMatchShotCountCorrection);
        if (unjudged is null || !IsSingleMatchTurnMode) SetNextPlayer(Local);
        else OnGameSingleMatchBallStop([new MessageParam(unjudged.userVexaKey)]);
    }

    /// <summary>The hole is lost, and the match with it.</summary>
    public void SetSingleMatchGiveUp()
    {
        isEndedSingleMatch = IsSingleMatchGiveUp = true;
        Matches.giveUpPlayerVexaKey = Local.userVexaKey;
        Network.PushNotice(Room.MakeHoleResultForSingleMatchGiveUp());
    }

    static bool HasReachedGreen(NetPlayer player) => IsThrough(player) || RoomManager.IsOnGreen(player);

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

    /// <param name="isTurnStart">Else he is only watched, if there is enough left to see.</param>
    void SetNextPlayer(NetPlayer player, bool isTurnStart = true) => Network.PushNotice(new sGAME_NOT_GAME_NEXT_PLAYER
    {
        nextShotPlayerVexaKey = player.userVexaKey,
        shotStartTime = ServerClock.GetCurrentTime().DBTIMESTAMP(),
        isOrderTurn = isTurnStart && IsSingleMatchTurnMode,
        isTurnStart = isTurnStart,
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
