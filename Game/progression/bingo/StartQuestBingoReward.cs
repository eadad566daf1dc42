namespace Q4;

/// <summary>What a full line of a bingo card brings, or the whole card.</summary>
public sealed class StartQuestBingoReward
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("STAGE_GROUP")] public int stage;

    /// <summary>Its squares; beside the last one lies the prize.</summary>
    [ExcelKey("BINGO_CONDITION")] public int[] bingos = [];
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardId;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;
}
