namespace Plumefrolic;

/// <summary>What a season of the near-pin game pays for a distance or a place.</summary>
public sealed class MinigameReward
{
    /// <summary>The number of its rule.</summary>
    [ExcelKey("ID")] public uint id;

    [ExcelKey("SCORE_TYPE")] public SCORE_TYPE scoreType;

    // The total distance of three balls in metres, or the place
    [ExcelKey("MIN")] public float rewardRecordMin;
    [ExcelKey("MAX")] public float rewardRecordMax;

    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;
}
