using Q4.GAME;

namespace Plumefrolic;

/// <content>The referee of a match against the computer: whose turn it is, who has won the hole, and when the match is over.</content>
public sealed partial class GameRuleMatch
{
    bool isEndedSingleMatch;

    static byte Hole => CTerrain.Instance.GetHoleIndex();

    /// <param name="parameters">The key of the participant whose ball rests.</param>
    public void OnGameSingleMatchBallStop(MessageParam[] parameters)
    {
        if (isEndedSingleMatch || parameters[0].m_ParamObject is not long key || Room.GetPlayerByVexaID(key) is not { } player || Opponent is not { } opponent) return;
        player.mRoundingRecords.mRecords.IsSingleMatchShotCountCorrection = true;
        if (IsHoleEnd(opponent))
        {
            ProcessHoleEnd(opponent);
            return;
        }
        NetPlayer other = player == Local ? opponent : Local;
        SetNextPlayer(other.mRoundingRecords.mRecords.IsHoleOut(Hole) ? player : other);
    }

    /// <summary>A side that has holed out waits only as long as the other can still catch up.</summary>
    static bool IsHoleEnd(NetPlayer opponent)
    {
        (Records mine, Records theirs) = (Local.mRoundingRecords.mRecords, opponent.mRoundingRecords.mRecords);
        (int own, int other) = (mine.GetHoleShotCountForSingleMatch(Hole, false), theirs.GetHoleShotCountForSingleMatch(Hole, false));
        return mine.IsHoleOut(Hole) && (own < other || own == other && theirs.IsHoleOut(Hole)) || theirs.IsHoleOut(Hole) && other < own;
    }

    void ProcessHoleEnd(NetPlayer opponent)
    {
        isEndedSingleMatch = true;
        CalcSingleMatchHoleResult(opponent);
        CNetwork.Instance.PushBackRcvPacket(Room.MakeHoleResultForSingleMatch(), SESSION_TYPE.MULTI);
    }

    static void CalcSingleMatchHoleResult(NetPlayer opponent)
    {
        (Records mine, Records theirs) = (Local.mRoundingRecords.mRecords, opponent.mRoundingRecords.mRecords);
        int lead = theirs.GetHoleShotCount(Hole) - mine.GetHoleShotCount(Hole);
        mine.AddSingleMatchHoleResult(Hole, lead > 0 ? eRESULT.WINNER : lead < 0 ? eRESULT.LOSE : eRESULT.DRAW);
        theirs.AddSingleMatchHoleResult(Hole, lead < 0 ? eRESULT.WINNER : lead > 0 ? eRESULT.LOSE : eRESULT.DRAW);
    }

    static void SetNextPlayer(NetPlayer player) => CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_GAME_NEXT_PLAYER
    {
        nextShotPlayerVexaKey = player.userVexaKey,
        shotStartTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP(),
        isOrderTurn = true,
        isTurnStart = true,
    }, SESSION_TYPE.MULTI);

    /// <summary>The hole's result has been seen: on to the next one, unless nobody can turn the match any more.</summary>
    public void EndHoleResultDirection(MessageParam[] parameters)
    {
        if (parameters[0].m_ParamObject is sGAME_NOT_GAME_HOLE_RESULT result) Room.MakeHoleResult(result);
        if (Room.IsMultiGame) return;
        if (IsRoundEnd()) MessageQueue.SendEvent("SceneMainGame/ShowRoundResult", ResultDelay, []);
        else CreateHoleInfoAndPushRcvPacket([new MessageParam(CEngine.Instance!.m_nRoundingIndex)]);
    }

    static bool IsRoundEnd()
    {
        int left = CTerrain.Instance.mCurStage.HoleCount - Hole;
        return left <= 0 || Hole > CTerrain.Instance.mCurStage.HoleCount / 2 && Math.Abs(Room.SingleMatchLead) > left;
    }
}
