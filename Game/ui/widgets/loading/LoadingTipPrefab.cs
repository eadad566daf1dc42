namespace Q4;

/// <summary>The picture beside a tip.</summary>
public sealed class LoadingTipPrefab
{
    public static readonly LoadingTipPrefab NULL = new();

    public int id;

    /// <summary>The template's name without its "UI_".</summary>
    public string prefabname = "";

    public eCHAR_TYPE chartype;
    public eCADDIE_TYPE caddietype;
    public int gear_set_id;
    public int costume_book_set_id;
    public string bg_img = "";
    public string[] images = [];
}
