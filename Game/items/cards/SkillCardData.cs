namespace Q4;

/// <summary>A card that is put into gear.</summary>
public sealed class SkillCardData
{
    [ExcelKey("ID")] public int idx;
    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("IMG_ICON")] public string img_icon = "";
    [ExcelKey("TYPE")] public ITEM_TYPE type;
    [ExcelKey("RANK")] public eITEM_RANK rank;
    [ExcelKey("MAX_ENCHANT")] public int maxEnchant;

    /// <summary>The key for the values of each level.</summary>
    [ExcelKey("ENCHANT_STAT_INDEX")] public int enchantIndex;

    /// <summary>Whether it fits into gear.</summary>
    [ExcelKey("INSERT")] public bool isEquip;

    /// <summary>Whether it can be taken apart.</summary>
    [ExcelKey("DESTROY")] public bool isDestroy;
}
