namespace Q4;

/// <summary>A material for clothes.</summary>
public sealed class COSTUMEMATINFO
{
    [ExcelKey("IDX")] public int idx;
    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("IMG_ICON")] public string iconimage = "";
    [ExcelKey("TIER")] public int tier;
}
