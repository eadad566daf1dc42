namespace Q4;

/// <summary>
/// The schedule of the mission seasons, and whether their missions replace those of events. The server decides when each season ends.
/// </summary>
public sealed class SeasonMisssionRuleData
{
    [ExcelKey("SEASON_START")] public string startDayStr = "";
    [ExcelKey("USE")] public bool isActive;

    /// <summary>The days from the start of one season to the next.</summary>
    [ExcelKey("SEASON_CYCLE")] public int seasonCycle;
    [ExcelKey("SEASON_PERIOD")] public int seasonPeriod;

    /// <summary>The number of mission sets, which the seasons use in turn.</summary>
    [ExcelKey("SEASON_MAX")] public int seasonMax;
}
