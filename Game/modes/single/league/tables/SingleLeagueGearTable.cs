namespace Plumefrolic;

/// <summary>How lent gear of a grade looks.</summary>
public sealed class SingleLeagueGearTable
{
    [ExcelKey("GRADE")] public byte grade;
    [ExcelKey("TYPE")] public ITEM_TYPE type;
    [ExcelKey("NAME")][TextKey] public string name = "";
    [ExcelKey("IMG_ICON")] public string img_icon = "";
    [ExcelKey("FASHION_ID")] public ushort fashion_id;
    [ExcelKey("COLOR_ID")] public ushort color_id;
}
