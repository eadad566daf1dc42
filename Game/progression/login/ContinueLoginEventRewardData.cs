namespace Q4;

/// <summary>The prize of a day with a golfer.</summary>
public sealed class ContinueLoginEventRewardData
{
    [ExcelKey("CHARACTER")] public eCHAR_TYPE charType;
    [ExcelKey("DAY_COUNT")] public int days;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("REWARD_COUNT")] public int rewerdAmount;
}
