namespace Plumefrolic;

/// <summary>A reward of a story act.</summary>
public sealed class RewardActGroupData : RewardGroupData
{
    /// <summary>Only listed for players who skip to the end.</summary>
    [ExcelKey("REWARD_AUTO")] public bool mOnlyAuto;

    public override RewardGroupData Clone() =>
        new RewardActGroupData
        {
            mType = mType, mRewardID = mRewardID, mCount = mCount, mRate = mRate,
            mOrder = mOrder, mOnlyAuto = mOnlyAuto
        };
}
