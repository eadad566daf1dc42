namespace Q4;

/// <summary>What some ranks of a tier are paid.</summary>
public sealed class CCompetitionReward
{
    [ExcelKey("GRADE")] public eTOUR_GRADE grade;
    [ExcelKey("TIER")] public byte tier;
    [ExcelKey("RANK_MIN")] public int minRank;
    [ExcelKey("RANK_MAX")] public int maxRank;
    [ExcelKey("RANKING_REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("RANKING_REWARD_ID")] public uint rewardId;
    [ExcelKey("RANKING_REWARD_COUNT")] public uint rewardStack;
    [ExcelKey("RANKING_REWARD_EXP")] public uint rewardExp;
}
