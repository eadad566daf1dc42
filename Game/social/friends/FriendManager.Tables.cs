/*
 * Loads the invite rewards, the steps of the friend limit and the friendship rule, and looks them
 * up. Until Parse has run, the lookups find nothing and return the NULL objects.
 */
namespace Plumefrolic;

/// <content>The tables for friends.</content>
public sealed partial class FriendManager
{
    readonly OrderedDictionary<ushort, FriendInviteReward> mDicInviteReward = [];
    readonly OrderedDictionary<int, FriendMaxData> mDicFriendMax = [];

    public FriendRule FriendRuleData { get; private set; } = FriendRule.NULL;

    public void Parse()
    {
        foreach (FriendInviteReward row in BinaryParser.StartLoadData<FriendInviteReward>("FRIEND_TABLE_data"))
            mDicInviteReward.TryAdd(row.id, row);
        FriendMaxData? previousRow = null;
        foreach (FriendMaxData row in BinaryParser.StartLoadData<FriendMaxData>("FRIEND_SLOT_TABLE_data"))
        {
            // A step learns its gain only from the row after it, so row order matters: 30 followed
            // by 35 gives 5. The last row keeps 0, which IsLastMax relies on.
            previousRow?.SetFriendAdd(row.friendMax);
            previousRow = row;
            mDicFriendMax.TryAdd(row.id, row);
        }
        if (BinaryParser.StartLoadData<FriendRule>("FRIEND_RULE_TABLE_data") is [var rule, ..]) FriendRuleData = rule;
    }

    public IReadOnlyDictionary<ushort, FriendInviteReward> GetInviteRewardDic() => mDicInviteReward;

    /// <summary>
    /// Searches by the limit itself, whereas GetFriendMax(int) takes a row id.
    /// </summary>
    public FriendMaxData GetFriendMaxCount(int friendMaxCount) =>
        mDicFriendMax.Values.FirstOrDefault(step => step.friendMax == friendMaxCount) ?? FriendMaxData.NULL;

    /// <summary>The player's current step.</summary>
    public FriendMaxData GetFriendMax() => GetFriendMaxCount(FriendMax);

    public FriendMaxData GetFriendMax(int index) => mDicFriendMax.GetValueOrDefault(index) ?? FriendMaxData.NULL;
}
