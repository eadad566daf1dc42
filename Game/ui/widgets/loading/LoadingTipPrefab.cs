namespace Q4;

/// <summary>The picture beside a tip.</summary>
public sealed class LoadingTipPrefab
{
    public static readonly LoadingTipPrefab NULL = new();

    [ExcelKey("id")] public int id;

    /// <summary>The template's name without the prefix "UI_".</summary>
    [ExcelKey("prefabname")] public string prefabname = "";

    [ExcelKey("chartype")] public eCHAR_TYPE chartype;
    [ExcelKey("caddietype")] public eCADDIE_TYPE caddietype;
    [ExcelKey("gear_set_id")] public int gear_set_id;
    [ExcelKey("costume_book_set_id")] public int costume_book_set_id;

    /// <summary>The background of the tip. If empty, the picture of the destination is shown.</summary>
    [ExcelKey("bg_img")] public string bg_img = "";
    [ExcelKey("images")] public string[] images = [];
}
