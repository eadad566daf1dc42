namespace Q4;

/// <summary>The prize for holding a record at the end of the season.</summary>
public sealed class SingleLeagueRecordRanking
{
    [ExcelKey("DIVISION_INDEX")] public byte divisionIndex;
    [ExcelKey("CATEGORY")] public eRECORD_CATEGORY category;
    [ExcelKey("TITLE_NAME")][TextKey] public string title = "";
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("REWARD_COUNT")] public int rewardCount;
}
