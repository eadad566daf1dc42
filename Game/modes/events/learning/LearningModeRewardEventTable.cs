namespace Plumefrolic;

/// <summary>Some hours of each month in which tricks pay more of something.</summary>
public sealed class LearningModeRewardEventTable
{
    [ExcelKey("event_group")] public int event_group;
    [ExcelKey("reward_type")] public eITEM_TYPE reward_type;

    /// <summary>Limits scrolls to one kind.</summary>
    [ExcelKey("reward_sub_type")] public eGEAR_SCROLL_SUB_TYPE reward_sub_type;

    [ExcelKey("multiple_value")] public float multiple_value;

    /// <summary>The day of the month, the time of day, and how many hours.</summary>
    [ExcelKey("start_date")] public int start_date;
    [ExcelKey("start_time")] public string start_time = "";
    [ExcelKey("event_cycle")] public int event_cycle;

    public bool IsRunningAt(DateTime time) => TimeManager.SetTime(start_time).TimeOfDay is var start
        && TimeManager.IsInPeriodMonth(time, start_date, start.Hours, start.Minutes, event_cycle);
}
