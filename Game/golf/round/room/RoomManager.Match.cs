using Q4.GAME;

namespace Plumefrolic;

/// <content>How a match between two stands.</content>
public sealed partial class RoomManager
{
    /// <summary>Holes that the own participant has won more than the other.</summary>
    public int SingleMatchLead => HolesWon(m_tMyPlayer) - (GetOtherPlayer() is { } other ? HolesWon(other) : 0);

    static int HolesWon(NetPlayer player)
    {
        Records records = player.mRoundingRecords.mRecords;
        int won = 0;
        for (int hole = 1; hole <= records.GetHoleRecordCount(); hole++)
            if (records.GetSingleMatchHoleResult(hole) == eRESULT.WINNER) won++;
        return won;
    }

    public eDORMIE IsEnableDormieRound()
    {
        if (CTerrain.Instance.IsExtraHole()) return eDORMIE.NONE;
        int left = CTerrain.Instance.mCurStage.HoleCount - m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecordCount();
        int lead = SingleMatchLead;
        return Math.Abs(lead) != left ? eDORMIE.NONE : lead > 0 ? eDORMIE.MINE : eDORMIE.THEIRS;
    }
}
