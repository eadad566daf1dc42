namespace Q4;

/// <summary>What a thing does that is used up in a round.</summary>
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

    /// <summary>It shows the way to where the aim is when it is used: a kept round has the aim there again.</summary>
    public bool IsDrawnAtAim => type is eSPEND_TYPE.PUTTINGGUIDE or eSPEND_TYPE.DROPZONEGUIDE;
}
