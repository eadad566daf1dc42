namespace Q4;

/// <summary>What it brings to hold a record at the season's end.</summary>
public sealed class SingleLeagueRecordRanking
{
    [ExcelKey("DIVISION_INDEX")] public byte divisionIndex;
    [ExcelKey("CATEGORY")] public eRECORD_CATEGORY category;
    [ExcelKey("TITLE_NAME")][TextKey] public string title = "";
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("REWARD_COUNT")] public int rewardCount;
}
