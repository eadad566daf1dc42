namespace Plumefrolic;

/// <summary>What a number of stars is worth.</summary>
public sealed class RewardTotalstar
{
    [ExcelKey("ID")] public uint mID;
    [ExcelKey("GROUP")] public int group;
    [ExcelKey("TOTAL_RWD")] public int totalReward;
    [ExcelKey("RWD_TYPE_1")] public eITEM_TYPE rewardType1;
    [ExcelKey("RWD_VALUE_1")] public int rewardValue1;
    [ExcelKey("RWD_CNT_1")] public int rewardCount1;
    [ExcelKey("RWD_TYPE_2")] public eITEM_TYPE rewardType2;
    [ExcelKey("RWD_VALUE_2")] public int rewardValue2;
    [ExcelKey("RWD_CNT_2")] public int rewardCount2;
    [ExcelKey("RWD_TYPE_3")] public eITEM_TYPE rewardType3;
    [ExcelKey("RWD_VALUE_3")] public int rewardValue3;
    [ExcelKey("RWD_CNT_3")] public int rewardCount3;
    public int rewardReceived;
}
