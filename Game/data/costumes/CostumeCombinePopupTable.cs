namespace Plumefrolic;

/// <summary>A set that can be won in a combining season.</summary>
public sealed class CostumeCombinePopupTable
{
    [ExcelKey("SEASON_ID")] public int season_id;
    [ExcelKey("ROW")] public int row_id;
    [ExcelKey("SET_NAME")] public string set_name = "";
    [ExcelKey("CHAR_ICON")] public string char_icon_name = "";
    [ExcelKey("HAIR_ID")] public int hair_id;
    [ExcelKey("CLOTHES_ID")] public int clothes_id;
    [ExcelKey("FACE_ID")] public int face_id;
    [ExcelKey("BAG_ID")] public int bag_id;
}
