namespace Plumefrolic;

/// <summary>How many of a reward a box can contain: a range, or a text instead.</summary>
public sealed class CupinRewardCountInfo
{
    [ExcelKey("INDEX")] public int index;
    [ExcelKey("MIN_VALUE")] public int min_value;
    [ExcelKey("MAX_VALUE")] public int max_value;
    [ExcelKey("STRING")] public string string_value = "";
    [ExcelKey("REWARD_ICON")] public string reward_icon = "";

    public string Text =>
        string_value != "" && !string_value.Equals("NULL", StringComparison.OrdinalIgnoreCase) ? CTextData.GetText(string_value)
        : min_value == max_value ? $"{min_value:N0}" : $"{min_value:N0} ~ {max_value:N0}";
}
