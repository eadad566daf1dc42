namespace Q4;

/// <summary>A day's prize on the board of an event, or on the board for new and returning players.</summary>
public sealed class CEventLoginRewardInfo
{
    /// <summary>The event, or a kind of players by <see cref="eUSER_CRITERION_TYPE"/>.</summary>
    [ExcelKey("EVENT_ID")] public int ID;

    /// <summary>One of several boards for the same kind of players, chosen by the server; 0 for events.</summary>
    [ExcelKey("CRITERION_GROUP")] public int careGroupId;
    [ExcelKey("DAY_COUNT")] public int day;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("REWARD_COUNT")] public int count;

    [ExcelKey("BACKGROUND")] public eATTENDITEM_TYPE background;
}
