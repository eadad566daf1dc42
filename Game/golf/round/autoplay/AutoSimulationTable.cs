namespace Plumefrolic;

/// <summary>The sections for golfers' power and for the length of putts, and the tuning of approaches and putts.</summary>
public sealed class AutoSimulationTable
{
    /// <summary>The upper limit of each section except the last, in tenths of the stat.</summary>
    [ExcelKey("POW_SECTION")] public int[] pow_Section = [];

    /// <summary>The upper limit of each section except the last, in metres.</summary>
    [ExcelKey("PUT_REMAIN")] public float[] Put_Remain = [];

    /// <summary>The distance from the cup at which an approach should stop: the share of its length, and the minimum in metres.</summary>
    [ExcelKey("APPROACH_REMAIN_FACTOR")] public float Approach_Remain_Factor = 0.05f;
    [ExcelKey("APPROACH_REMAIN_MIN")] public float Approach_Remain_Min = 2f;

    /// <summary>The distance from the cup after a missed putt, as a share of its length.</summary>
    [ExcelKey("PUT_REMAIN_FACTOR")] public float Put_Remain_Factor = 0.12f;

    /// <summary>Whether automatic play may use a special skill that the player has already chosen.</summary>
    [ExcelKey("CAPSULEITEMUSE")] public bool CapsuleItemUse;

    [ExcelKey("PUTT_STAT_FACTOR")] public float Putt_Stat_Factor;
}
