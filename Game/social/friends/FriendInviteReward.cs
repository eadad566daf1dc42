namespace Plumefrolic;

/// <summary>The reward for a number of friends of one kind.</summary>
public sealed class FriendInviteReward
{
    [ExcelKey("id")] public ushort id;
    [ExcelKey("type")] public eCOMMUNITY_REWARD_TYPE type;
    [ExcelKey("invite_count")] public int invite_count;
    [ExcelKey("reward_type")] public eITEM_TYPE reward_type;
    [ExcelKey("reward_id")] public int reward_id;
    [ExcelKey("reward_count")] public int reward_count;
}
