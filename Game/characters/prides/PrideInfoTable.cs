namespace Q4;

/// <summary>A trophy, and the deed that it is for.</summary>
public sealed class PrideInfoTable
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("TITLE")] public string titleKey = "";
    [ExcelKey("DESC")] public string descKey = "";
    [ExcelKey("ICON")] public string iconName = "";
    [ExcelKey("COUNT")] public int maxProgress;
}
