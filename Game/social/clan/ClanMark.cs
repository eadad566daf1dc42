namespace Plumefrolic;

/// <summary>Half of a clan's emblem: a shape, or the symbol in it.</summary>
public sealed class ClanMark
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("TYPE")] public MARK_TYPE type;
    [ExcelKey("IMG_NAME")] public string imgPath = "";
}
