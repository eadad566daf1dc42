namespace Q4;

/// <summary>A box that is filled with coins from ranked matches.</summary>
public sealed class MatchBoxInfo
{
    [ExcelKey("BOX_TYPE")] public eMATCH_BOX_TYPE type;
    [ExcelKey("BOX_LV")] public int level;

    /// <summary>The box's item number.</summary>
    [ExcelKey("REWARD_ID")] public int rewardID;

    /// <summary>The price in keys of exchanging it for another box.</summary>
    [ExcelKey("UPGRADE_VALUE")] public int upgradeValue;
}
