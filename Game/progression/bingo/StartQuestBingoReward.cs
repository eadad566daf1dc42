namespace Q4;

/// <summary>The prize for a full line of a bingo card, or for the whole card.</summary>
public sealed class StartQuestBingoReward
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("STAGE_GROUP")] public int stage;

    /// <summary>The line's squares. The prize is shown beside the last one.</summary>
    [ExcelKey("BINGO_CONDITION")] public int[] bingos = [];
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardId;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;
}
