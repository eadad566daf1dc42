using Q4.GAME;

namespace Plumefrolic;

/// <content>The results of a match, calculated from the score cards.</content>
public sealed partial class MatchReferee
{
    public sGAME_NOT_GAME_RESULT MakeGameResult() =>
        new() { gameResult = IsSingleMatchGiveUp ? eRESULT.LOSE : Player.mRoundingRecords.SingleMatchRoundResult };

    static bool HasReachedGreen(NetPlayer player) => HasFinishedHole(player) || RoomManager.IsOnGreen(player);

    static bool HasFinishedHole(NetPlayer player) => HasFinishedHole(player.mRoundingRecords.mRecords, Hole, IsPlayOff);

    static bool HasFinishedHole(Records records, byte hole, bool isPlayOff) =>
        records.IsHoleOut(hole) || isPlayOff && records.GetHoleShotCount(hole) > 1;

    static bool IsHoleEnd(Records mine, Records theirs, byte hole, bool isPlayOff) => isPlayOff
        ? HasFinishedHole(mine, hole, isPlayOff) && HasFinishedHole(theirs, hole, isPlayOff)
        : MatchJudgement.IsHoleOver((mine.IsHoleOut(hole), mine.GetHoleShotCount(hole)),
            (theirs.IsHoleOut(hole), theirs.GetHoleShotCount(hole)));

    /// <summary>A play-off always decides the match.</summary>
    static bool IsDecided(int lead, int holesLeft, bool isPlayOff) => isPlayOff || MatchJudgement.IsMatchOver(lead, Math.Max(holesLeft, 0));

    /// <summary>The same for a match that was interrupted on a hole, possibly before the last ball there was judged.</summary>
    /// <param name="holes">Without the play-off hole.</param>
    public static bool IsDecided(Records mine, Records theirs, byte hole, int holes)
    {
        bool isPlayOff = hole > holes;
        int unjudgedLead = mine.HasSingleMatchHoleResult(hole) ? 0 : Math.Sign(theirs.GetHoleShotCount(hole) - mine.GetHoleShotCount(hole));
        return IsHoleOver(mine, theirs, hole, isPlayOff) && IsDecided(mine.SingleMatchLead + unjudgedLead, holes - hole, isPlayOff);
    }

    public static bool IsHoleOver(Records mine, Records theirs, byte hole, bool isPlayOff) =>
        mine.HasSingleMatchHoleResult(hole) || IsHoleEnd(mine, theirs, hole, isPlayOff);

    static void CalcSingleMatchHoleResult(NetPlayer rival)
    {
        (Records mine, Records theirs) = (Player.mRoundingRecords.mRecords, rival.mRoundingRecords.mRecords);
        (float own, float other) = IsPlayOff ? (GetDistanceToCup(Player), GetDistanceToCup(rival))
            : (mine.GetHoleShotCount(Hole), theirs.GetHoleShotCount(Hole));
        mine.AddSingleMatchHoleResult(Hole, IsPlayOff ? GetPlayOffResult(own, other) : GetResult(own, other));
        theirs.AddSingleMatchHoleResult(Hole, IsPlayOff ? GetPlayOffResult(other, own) : GetResult(other, own));
    }

    static eRESULT GetResult(float own, float other) => own < other ? eRESULT.WINNER : own > other ? eRESULT.LOSE : eRESULT.DRAW;

    /// <summary>There is no hole after a play-off, so two balls at the same distance both win, and two lost balls both lose.</summary>
    static eRESULT GetPlayOffResult(float own, float other) => own <= other && own < float.MaxValue ? eRESULT.WINNER : eRESULT.LOSE;

    /// <summary>The distance from the ball to the cup. A lost ball counts as farther away than any other.</summary>
    static float GetDistanceToCup(NetPlayer player)
    {
        Records records = player.mRoundingRecords.mRecords;
        if (records.IsHoleOut(Hole)) return 0f;
        if (records.GetLastShotRecord() is not { } last || last.CurBallPos == last.PreBallPos) return float.MaxValue;
        CTerrain terrain = CTerrain.Instance;
        bool isLost = CTerrain.IsOBWaterTerrainType(terrain.GetTerrainType(last.CurBallPos));
        return isLost ? float.MaxValue : CUtil.GetDistXZ(last.CurBallPos, terrain.GetHolePos());
    }
}
