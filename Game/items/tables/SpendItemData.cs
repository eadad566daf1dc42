namespace Q4;

/// <summary>The effect of a consumable in a round.</summary>
public sealed class SpendItemData
{
    public static readonly SpendItemData NULL = new();

    [ExcelKey("ID")] public int table_idx;
    [ExcelKey("NAME")] public string itemName = "";
    [ExcelKey("DESC")] public string desc = "";
    [ExcelKey("IMG_ICON")] public string iconImgPath = "";
    [ExcelKey("ITEM_TYPE")] public eSPEND_TYPE type = eSPEND_TYPE.MAX;

    /// <summary>Milliseconds, metres or metres per second, as the type needs it.</summary>
    [ExcelKey("VALUE")] public float itemValue;

    /// <summary>Whether the item draws a guide to the aim. A saved round must then restore the aim.</summary>
    public bool IsDrawnAtAim => type is eSPEND_TYPE.PUTTINGGUIDE or eSPEND_TYPE.DROPZONEGUIDE;
}
