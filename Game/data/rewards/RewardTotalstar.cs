namespace Plumefrolic;

/// <summary>The rewards for stars on a training course, in order.</summary>
public sealed class RewardTotalstar
{
    [ExcelKey("GROUP")] public int group;
    [ExcelKey("RWD_TYPE")] public eITEM_TYPE[] rewardType = [];
    [ExcelKey("RWD_VALUE")] public int[] rewardValue = [];

    /// <summary>The number of stars that each reward costs.</summary>
    [ExcelKey("RWD_CNT")] public int[] rewardCount = [];

    /// <summary>The number of rewards that the player has claimed.</summary>
    public int rewardReceived;
}
