namespace Q4;

/// <summary>What a grade brings at the end of a season, or for a hole in one.</summary>
public sealed class MatchReward
{
    [ExcelKey("GRADE")] public eMATCH_GRADE grade;
    [ExcelKey("MIN_RANK")] public int minRank;
    [ExcelKey("MAX_RANK")] public int maxRank;
    [ExcelKey("RANK_ON")] public bool isShowRanking;
    [ExcelKey("NAME")][TextKey] public string name = "";
    [ExcelKey("TYPE_1")] public eITEM_TYPE rewardType1;
    [ExcelKey("ID_1")] public int rewardId1;
    [ExcelKey("COUNT_1")] public int rewardCount1;
    [ExcelKey("TYPE_2")] public eITEM_TYPE rewardType2;
    [ExcelKey("ID_2")] public int rewardId2;
    [ExcelKey("COUNT_2")] public int rewardCount2;
    [ExcelKey("TYPE_3")] public eITEM_TYPE rewardType3;
    [ExcelKey("ID_3")] public int rewardId3;
    [ExcelKey("COUNT_3")] public int rewardCount3;
    [ExcelKey("GOLD")] public int gold;
    [ExcelKey("CASH")] public int cash;
}
