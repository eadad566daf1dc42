namespace Plumefrolic;

/// <summary>A prize of the open invitational for something other than a place.</summary>
public sealed class OpenInvitationalSpecialReward
{
    [ExcelKey("GROUP")] public byte groupId;
    [ExcelKey("PRIZE_NAME")] public eOPENINVITATIONAL_SPECIAL_REWARD prizeType;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public uint rewardId;
    [ExcelKey("REWARD_COUNT")] public uint rewardCount;
    [ExcelKey("PRIZE_TITLE")][TextKey] public string prizeTitleText = "";
    [ExcelKey("PRIZE_DESC")][TextKey] public string prizeDescText = "";
}
