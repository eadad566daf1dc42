namespace Plumefrolic;

/// <summary>A booster, which multiplies a kind of reward in a game mode and uses some tailwind per hole.</summary>
public sealed class BoosterBaseInfo
{
    [ExcelKey("ID")] public int ID;
    [ExcelKey("MODE")] public eTOTAL_GAME_MODE gameMode;
    [ExcelKey("REWARD_TYPE")] public eBOOSTER_REWARD_TYPE rewardType;
    [ExcelKey("MULTIPLE_VALUE")] public int multiplyValue;
    [ExcelKey("BOOSTER_VALUE")] public int boosterValue;

    public bool IsBoostOn
    {
        get;
        set
        {
            field = value;
            Changes.Mark();
        }
    }
}
