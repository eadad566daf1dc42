namespace Q4;

/// <summary>An achievement on Apple's platform.</summary>
public sealed class AppleGameCenterAchievementData : AchievementData
{
    [ExcelKey("referenceName")] public REFERENCE_NAME referenceName;
}
