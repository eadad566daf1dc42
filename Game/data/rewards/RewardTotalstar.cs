namespace Plumefrolic;

/// <summary>What the stars of a training course bring, one after the other.</summary>
public sealed class RewardTotalstar
{
    [ExcelKey("GROUP")] public int group;
    [ExcelKey("RWD_TYPE")] public eITEM_TYPE[] rewardType = [];
    [ExcelKey("RWD_VALUE")] public int[] rewardValue = [];

    /// <summary>So many stars each takes.</summary>
    [ExcelKey("RWD_CNT")] public int[] rewardCount = [];

    /// <summary>So many the player has taken.</summary>
    public int rewardReceived;
}
