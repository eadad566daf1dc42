namespace Q4;

/// <summary>Whether missions of seasons take the place of those of events. When each season ends, the server says.</summary>
public sealed class SeasonMisssionRuleData
{
    [ExcelKey("SEASON_START")] public string startDayStr = "";
    [ExcelKey("USE")] public bool isActive;
    [ExcelKey("SEASON_CYCLE")] public int seasonCycle;
    [ExcelKey("SEASON_PERIOD")] public int seasonPeriod;
    [ExcelKey("SEASON_MAX")] public int seasonMax;
}
