namespace Q4;

/// <summary>An achievement on Google's platform. The game also uses this data where there is no platform.</summary>
public sealed class GooglePGSAchievementData : AchievementData
{
    [ExcelKey("nameKey")] public NAME_KEY nameKey;

    /// <summary>The position in the list.</summary>
    [ExcelKey("sequence")] public int sequence;

    public string Name => CTextData.GetText($"ACHIEVEMENT_{nameKey}");

    public string Description => CTextData.GetText($"ACHIEVEMENT_{nameKey}_DESC");
}
