namespace Plumefrolic;

/// <summary>The rewards of a season for a range of ranks.</summary>
public sealed class ClanWarSeasonRewardTable
{
    [ExcelKey("RANK_MIN")] public int m_RankMin;
    [ExcelKey("RANK_MAX")] public int m_RankMAX;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE[] m_RewardType = [];
    [ExcelKey("REWARD_ID")] public int[] m_reward_ID = [];
    [ExcelKey("REWARD_COUNT")] public int[] m_reward_Count = [];
}
