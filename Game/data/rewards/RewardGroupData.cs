/*
 * Holds one row of a reward table, filled by BinaryParser through the column names; GameReward
 * then collects the rows by mGroupID.
 */
namespace Plumefrolic;

/// <summary>One reward of a group.</summary>
public class RewardGroupData
{
    [ExcelKey("GROUP")] public int mGroupID;
    [ExcelKey("TYPE")] public eITEM_TYPE mType;
    [ExcelKey("REWARD_IDX")] public string mStrRewardID = "";
    [ExcelKey("REWARD_VALUE")] public uint mCount;
    [ExcelKey("REWARD_RATE")] public float mRate;
    [ExcelKey("REWARD_ORDER")] public int mOrder;
    [ExcelKey("REWARD_PRIORITY")] public int mPriority;

    /// <summary>
    /// Bound to no column: GameReward parses it from mStrRewardID after loading, with 0 for text
    /// that isn't a whole number.
    /// </summary>
    public int mRewardID;
    public string mRewardStory = "";
    public long mRewardUniqueId;

    /// <summary>A copy of the reward.</summary>
    public virtual RewardGroupData Clone() =>
        new() { mType = mType, mRewardID = mRewardID, mCount = mCount, mRate = mRate, mOrder = mOrder, mRewardStory = mRewardStory };
}
