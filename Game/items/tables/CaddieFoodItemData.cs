namespace Q4;

/// <summary>Food for caddies, and the experience that it gives them.</summary>
public sealed class CaddieFoodItemData
{
    public static readonly CaddieFoodItemData NULL = new();

    [ExcelKey("ID")] public int m_ID;
    [ExcelKey("ENUM_TYPE")] public eCADDIE_FOOD m_FoodType;
    [ExcelKey("NAME")] public string m_itemName = "";
    [ExcelKey("DESC")] public string m_itemDesc = "";

    /// <summary>The price.</summary>
    [ExcelKey("IN_TYPE")] public eITEM_TYPE in_type;
    [ExcelKey("IN_COUNT")] public byte in_count;
    [ExcelKey("ITEM_TYPE")] public eITEM_TYPE item_type;
    [ExcelKey("EXP")] public int exp;
    [ExcelKey("IMG_ICON")] public string m_iconName = "";
}
