namespace Q4;

/// <summary>The base stats of gear, in tenths of a point.</summary>
public sealed class GearItemData
{
    public static readonly GearItemData NULL = new();

    [ExcelKey("MAIN_POW")] public int power;
    [ExcelKey("MAIN_CON")] public int control;
    [ExcelKey("MAIN_IMP")] public int impact;
    [ExcelKey("MAIN_MEN")] public int mental;
    [ExcelKey("MAIN_PUT")] public int putt;

    /// <summary>The range of a random bonus that each piece gets.</summary>
    [ExcelKey("BONUS_MIN")] public int rankBonusMin;
    [ExcelKey("BONUS_MAX")] public int rankBonusMax;
    [ExcelKey("MAX_ENCHANT")] public int maxEnchant;
    [ExcelKey("ENCHANT_STAT_INDEX")] public int enchantStatIndex;
    [ExcelKey("BOOK")] public bool isBookGear;
    [ExcelKey("SHOP")] public bool isShopGear;

    /// <summary>The set that it belongs to; 0 for none.</summary>
    [ExcelKey("SET_GROUP_ID")] public int setGroupID;

    /// <summary>A second set that it also counts for.</summary>
    [ExcelKey("SET_GROUP_ID_SUB")] public int setSubGroupID;

    public int GetTotalStat() => power + control + impact + mental + putt;

    /// <summary>In the order of <see cref="eABILITY_TYPE"/>.</summary>
    public int[] GetStats() => [power, control, impact, mental, putt];
}
