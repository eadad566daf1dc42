namespace Q4;

/// <summary>How the weeks of the challenge follow each other, in hours.</summary>
public sealed class TriModeControlData
{
    /// <summary>When the first week began.</summary>
    [ExcelKey("SEASON_START")] public string startTimestring = "";

    [ExcelKey("SEASON_CYCLE")] public int timeCycleHour;

    /// <summary>So long the dome is swept between two weeks.</summary>
    [ExcelKey("SEASON_READY")] public int timeToReadyHour;

    // Some hours of each week have a rule that makes it easier
    [ExcelKey("EVENT_START")] public int timeEventStartHour;
    [ExcelKey("EVENT_CYCLE")] public int timeEventCycleHour;
}
