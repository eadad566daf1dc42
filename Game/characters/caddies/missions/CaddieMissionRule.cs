namespace Plumefrolic;

/// <summary>The factor by which a fulfilled wish multiplies the reward. The server decides which reward, and pays it.</summary>
public sealed class CaddieMissionRule
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("MULTIPLE_VALUE")] public int multiple_value;
    [ExcelKey("REWARD_TEXT")] public string reward_text = "";
}
