namespace Q4;

/// <summary>An achievement, as the other platform knows it.</summary>
public sealed class AppleGameCenterAchievementData : AchievementData
{
    [ExcelKey("referenceName")] public REFERENCE_NAME referenceName;
}
