namespace Q4;

/// <summary>The picture beside a tip.</summary>
public sealed class LoadingTipPrefab
{
    public static readonly LoadingTipPrefab NULL = new();

    [ExcelKey("id")] public int id;

    /// <summary>The template's name without its "UI_".</summary>
    [ExcelKey("prefabname")] public string prefabname = "";

    [ExcelKey("chartype")] public eCHAR_TYPE chartype;
    [ExcelKey("caddietype")] public eCADDIE_TYPE caddietype;
    [ExcelKey("gear_set_id")] public int gear_set_id;
    [ExcelKey("costume_book_set_id")] public int costume_book_set_id;

    /// <summary>What is behind the tip on the way home; on the way to a hole that is the hole's course.</summary>
    [ExcelKey("bg_img")] public string bg_img = "";
    [ExcelKey("images")] public string[] images = [];
}
