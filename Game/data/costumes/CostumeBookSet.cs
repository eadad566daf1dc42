namespace Plumefrolic;

/// <summary>A set of the costume book, with its reward.</summary>
public sealed class CostumeBookSet
{
    [ExcelKey("CHARACTER")] public eCHAR_TYPE character;
    [ExcelKey("GROUP_ID")] public int group_id;
    [ExcelKey("HAIR_ID")] public int hair_id;
    [ExcelKey("CLOTHES_ID")] public int clothes_id;
    [ExcelKey("FACE_ID")] public int face_id;
    [ExcelKey("BAG_ID")] public int bag_id;
    [ExcelKey("SET_NAME")] public string set_name = "";
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE reward_type;
    [ExcelKey("REWARD_ID")] public int reward_id;
    [ExcelKey("NCOUNT")] public int reward_count;
    [ExcelKey("THEMA_ACTIVE")] public bool theme_active;

    /// <summary>The row in the table.</summary>
    public int index;

    /// <summary>The costumes that belong to it.</summary>
    public IEnumerable<int> Parts => new[] { hair_id, clothes_id, face_id, bag_id }.Where(id => id > 0);

    /// <summary>The set's name, and how many of its costumes the player owns.</summary>
    public string GetOwnedText() =>
        CTextData.GetTextFormat("COSTUME_OF_SET", CTextData.GetText(set_name), Parts.Count(Inventory.IsExistItemToScriptIdx),
            Parts.Count());
}
