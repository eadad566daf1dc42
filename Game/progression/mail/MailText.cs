namespace Q4;

/// <summary>What letters of a kind say.</summary>
public sealed class MailText
{
    [ExcelKey("ID")] public ushort id;
    [ExcelKey("TYPE")] public string category = "";
    [ExcelKey("TITLE")] public string title = "";
    [ExcelKey("TEXT")] public string message = "";
    [ExcelKey("LINK")] public string link = "";
}
