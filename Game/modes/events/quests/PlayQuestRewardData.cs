namespace Plumefrolic;

/// <summary>One of the things that a group of rewards holds.</summary>
public sealed class PlayQuestRewardData
{
    [ExcelKey("REWARD_GROUP_ID")] public int groupID;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("NCOUNT")] public int rewardAmount;
}
