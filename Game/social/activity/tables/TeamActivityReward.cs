namespace Plumefrolic;

/// <summary>The reward for a job that is done with a certain grade.</summary>
public sealed class TeamActivityReward
{
    [ExcelKey("ACTIVITY_ID")] public int m_activityId;
    [ExcelKey("ACTIVITY_RANK")] public eCAMPUS_ACTIVITY_GRADE m_activityRank;
    [ExcelKey("TP_NCOUNT")] public int m_tpCount;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE[] m_rewardTypes = [];
    [ExcelKey("REWARD_ID")] public int[] m_rewardIds = [];
    [ExcelKey("REWARD_COUNT")] public int[] m_rewardCounts = [];

    /// <summary>The items, without empty entries.</summary>
    public IEnumerable<(eITEM_TYPE Type, int Id, int Count)> RewardItems =>
        m_rewardTypes.Select((type, i) => (type, m_rewardIds[i], m_rewardCounts[i])).Where(static item => item.type != eITEM_TYPE.NONE);
}
