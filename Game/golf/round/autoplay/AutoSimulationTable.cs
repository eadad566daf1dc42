namespace Plumefrolic;

/// <summary>How far apart golfers are told by their power and putts by their length, and how much a good putter is worth.</summary>
public sealed class AutoSimulationTable
{
    /// <summary>The strongest of each section but the last, by tenths of the stat.</summary>
    [ExcelKey("POW_SECTION")] public int[] pow_Section = [];

    /// <summary>The longest of each section but the last, in metres.</summary>
    [ExcelKey("PUT_REMAIN")] public float[] Put_Remain = [];

    /// <summary>Whether a found special skill that is chosen already may be played.</summary>
    [ExcelKey("CAPSULEITEMUSE")] public bool CapsuleItemUse;

    [ExcelKey("PUTT_STAT_FACTOR")] public float Putt_Stat_Factor;
}
