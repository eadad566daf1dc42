namespace Plumefrolic;

/// <summary>What multiplies the pay of rounds. There are no boosters yet, but hot times count here too.</summary>
public sealed class BoosterDataManager : Singleton<BoosterDataManager>
{
    /// <summary>What came into force in the last round.</summary>
    readonly List<REWARD_APPLY_INFO> listRewardApplyInfos = [];

    public void SetRewardInfo(IEnumerable<REWARD_APPLY_INFO> applied)
    {
        listRewardApplyInfos.Clear();
        listRewardApplyInfos.AddRange(applied);
    }

    /// <summary>By how much something multiplied a kind of reward; null if it didn't.</summary>
    public float? GetRate(eREWARD_APPLY_TYPE applyType, eBOOSTER_REWARD_TYPE rewardType) =>
        listRewardApplyInfos.FindLast(applied => applied.applyType == applyType && applied.rewardType == rewardType)?.multipleValue;
}
