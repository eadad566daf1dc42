namespace Q4;

/// <summary>A box that coins of ranked matches open.</summary>
public sealed class MatchBoxInfo
{
    [ExcelKey("BOX_TYPE")] public eMATCH_BOX_TYPE type;
    [ExcelKey("BOX_LV")] public int level;

    /// <summary>The box among the items.</summary>
    [ExcelKey("REWARD_ID")] public int rewardID;

    /// <summary>The keys that another box instead of it costs.</summary>
    [ExcelKey("UPGRADE_VALUE")] public int upgradeValue;
}
