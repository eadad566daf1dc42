namespace Q4;

/// <summary>The reward for a full stamp card.</summary>
public sealed class BirdieStampRewardList
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardId;
    [ExcelKey("REWARD_COUNT")] public int rewardCount;

    /// <summary>The message when the last card is full.</summary>
    [ExcelKey("COMPLETE_TITLE")] public string completeTitle = "";

    // How the card shows it
    [ExcelKey("REWARD_TITLE")] public string rewardTitle = "";
    [ExcelKey("REWARD_DESC")] public string rewardDesc = "";
    [ExcelKey("REWARD_IMG")] public string rewardImage = "";
}
