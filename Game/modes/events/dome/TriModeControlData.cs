namespace Q4;

/// <summary>The schedule of the challenge weeks, in hours.</summary>
public sealed class TriModeControlData
{
    /// <summary>When the first week began.</summary>
    [ExcelKey("SEASON_START")] public string startTimestring = "";

    [ExcelKey("SEASON_CYCLE")] public int timeCycleHour;

    /// <summary>The break between two weeks, while the dome is being prepared.</summary>
    [ExcelKey("SEASON_READY")] public int timeToReadyHour;

    // The hours of each week in which an easier rule applies
    [ExcelKey("EVENT_START")] public int timeEventStartHour;
    [ExcelKey("EVENT_CYCLE")] public int timeEventCycleHour;
}
