namespace Q4;

/// <summary>An achievement, as the platform knows it.</summary>
public sealed class GooglePGSAchievementData
{
    [ExcelKey("nameKey")] public NAME_KEY nameKey;
    [ExcelKey("strPID")] public string strPID = "";

    /// <summary>How often it takes.</summary>
    [ExcelKey("completeCount")] public int completeCount;

    /// <summary>By which it stands in the list.</summary>
    [ExcelKey("sequence")] public int sequence;

    public string Name => CTextData.GetText($"ACHIEVEMENT_{nameKey}");

    public string Description => CTextData.GetText($"ACHIEVEMENT_{nameKey}_DESC");
}
