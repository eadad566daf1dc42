namespace Plumefrolic;

/// <summary>The rewards for a grade: three each time, and one for the first time.</summary>
public sealed class LearningModeRewardTable
{
    [ExcelKey("ID")] public int ID;

    /// <summary>The group of bonus hours.</summary>
    [ExcelKey("event_group")] public int event_group;

    [ExcelKey("reward_Type")] public eITEM_TYPE[] reward_Type = [];
    [ExcelKey("reward_ID")] public int[] reward_ID = [];
    [ExcelKey("reward_Count")] public int[] reward_Count = [];

    [ExcelKey("first_reward_Type")] public eITEM_TYPE first_reward_Type;
    [ExcelKey("first_reward_ID")] public int first_reward_ID;
    [ExcelKey("first_reward_Count")] public int first_reward_Count;

    public IEnumerable<(eITEM_TYPE Type, int Id, int Count)> Rewards =>
        reward_Type.Select((type, index) => (type, reward_ID[index], reward_Count[index]))
            .Where(static reward => reward.type != eITEM_TYPE.NONE);
}
