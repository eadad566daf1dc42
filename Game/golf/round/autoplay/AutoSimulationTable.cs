namespace Plumefrolic;

/// <summary>How far apart golfers are told by their power and putts by their length, and how much a good putter is worth.</summary>
public sealed class AutoSimulationTable
{
    /// <summary>The strongest of each section but the last, by tenths of the stat.</summary>
    [ExcelKey("POW_SECTION")] public int[] pow_Section = [];

    /// <summary>The longest of each section but the last, in metres.</summary>
    [ExcelKey("PUT_REMAIN")] public float[] Put_Remain = [];

    /// <summary>How near to the cup an approach should stop, as a share of its way, and in metres at least.</summary>
    [ExcelKey("APPROACH_REMAIN_FACTOR")] public float Approach_Remain_Factor = 0.05f;
    [ExcelKey("APPROACH_REMAIN_MIN")] public float Approach_Remain_Min = 2f;

    /// <summary>How far from the cup a putt stops that misses it, as a share of its way.</summary>
    [ExcelKey("PUT_REMAIN_FACTOR")] public float Put_Remain_Factor = 0.12f;

    /// <summary>Whether a found special skill that is chosen already may be played.</summary>
    [ExcelKey("CAPSULEITEMUSE")] public bool CapsuleItemUse;

    [ExcelKey("PUTT_STAT_FACTOR")] public float Putt_Stat_Factor;
}
