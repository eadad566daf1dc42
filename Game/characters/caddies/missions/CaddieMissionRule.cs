namespace Plumefrolic;

/// <summary>How many times the usual pay a fulfilled mission brings. The server knows of what, and pays it.</summary>
public sealed class CaddieMissionRule
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("MULTIPLE_VALUE")] public int multiple_value;
    [ExcelKey("REWARD_TEXT")] public string reward_text = "";
}
