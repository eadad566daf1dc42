namespace Q4;

/// <summary>The texts for a kind of letter.</summary>
public sealed class MailText
{
    [ExcelKey("ID")] public ushort id;
    [ExcelKey("TYPE")] public string category = "";
    [ExcelKey("TITLE")] public string title = "";
    [ExcelKey("TEXT")] public string message = "";
    [ExcelKey("LINK")] public string link = "";
}
