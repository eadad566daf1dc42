namespace Q4;

/// <summary>A line of a conversation about news, with the characters in the picture.</summary>
public sealed class NewsfeedText
{
    [ExcelKey("ID")] public int dialog_group;
    [ExcelKey("L_CHAR")] public string leftCharPath = "";
    [ExcelKey("R_CHAR")] public string rightCharPath = "";
    [ExcelKey("L_CHAR_STATE")] public eNEWS_CHAR_STATE leftCharState;
    [ExcelKey("R_CHAR_STATE")] public eNEWS_CHAR_STATE rightCharState;
    [ExcelKey("CHAR_TALK"), TextKey] public string charName = "";
    [ExcelKey("TEXT"), TextKey] public string desc = "";
}
