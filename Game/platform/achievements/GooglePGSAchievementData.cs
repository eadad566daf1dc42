namespace Q4;

/// <summary>An achievement, as the platform knows it.</summary>
public sealed class GooglePGSAchievementData : AchievementData
{
    [ExcelKey("nameKey")] public NAME_KEY nameKey;

    /// <summary>By which it stands in the list.</summary>
    [ExcelKey("sequence")] public int sequence;

    public string Name => CTextData.GetText($"ACHIEVEMENT_{nameKey}");

    public string Description => CTextData.GetText($"ACHIEVEMENT_{nameKey}_DESC");
}
