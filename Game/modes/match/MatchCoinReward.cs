namespace Q4;

/// <summary>What a match pays for its bird points.</summary>
public sealed class MatchCoinReward
{
    [ExcelKey("ID")] public int mID;
    [ExcelKey("BIRDIE_POINT_MIN")] public int birdiePointMin;
    [ExcelKey("BIRDIE_POINT_MAX")] public int birdiePointMax;
    [ExcelKey("EXP_MIN")] public int expMin;
    [ExcelKey("EXP_MAX")] public int expMax;
    [ExcelKey("COIN_MIN")] public int coinMin;
    [ExcelKey("COIN_MAX")] public int coinMax;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE[] rewardType = [];
    [ExcelKey("REWARD_ID")] public int[] rewardID = [];
    [ExcelKey("MIN")] public int[] rewardMin = [];
    [ExcelKey("MAX")] public int[] rewardMax = [];
}
