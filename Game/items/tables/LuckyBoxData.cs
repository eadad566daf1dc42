namespace Q4;

/// <summary>A possible prize of a box.</summary>
public sealed class LuckyBoxData
{
    /// <summary>The box.</summary>
    [ExcelKey("ID")] public int table_idx;

    /// <summary>The bag of prizes, and the group within it.</summary>
    [ExcelKey("NUMBER")] public int luckyNumber;
    [ExcelKey("GROUP")] public int group;
    [ExcelKey("REWARD_RATE")] public float reward_rate;
    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("DESC")] public string desc = "";
    [ExcelKey("IMG_ICON")] public string iconImgPath = "";
}
