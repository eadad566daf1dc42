namespace Q4;

/// <summary>The prize of a day on the board of a month.</summary>
public sealed class CDailyLoginRewardInfo
{
    /// <summary>The month.</summary>
    [ExcelKey("MONTH_ID")] public int ID;
    [ExcelKey("DAY_COUNT")] public int day;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("REWARD_COUNT")] public int count;

    [ExcelKey("BACKGROUND")] public eATTENDITEM_TYPE background;

    /// <summary>Set on the first day if the month has no board.</summary>
    [ExcelKey("EVENT_OFF")] public bool isEventOff;
}
