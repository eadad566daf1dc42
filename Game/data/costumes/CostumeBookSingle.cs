namespace Plumefrolic;

/// <summary>A costume in the book that belongs to no set.</summary>
public sealed class CostumeBookSingle
{
    [ExcelKey("CHARACTER")] public eCHAR_TYPE character;
    [ExcelKey("COSTUME_TYPE")] public eCOSTUME_TYPE costume_type;
    [ExcelKey("GROUP_ID")] public int group_id;
    [ExcelKey("COSTUME_ID")] public int costume_id;
    [ExcelKey("SET_NAME")] public string set_name = "";
}
