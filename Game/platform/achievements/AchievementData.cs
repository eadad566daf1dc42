namespace Q4;

/// <summary>The fields that an achievement has on every platform.</summary>
public abstract class AchievementData
{
    [ExcelKey("strPID")] public string strPID = "";

    /// <summary>The number of steps until it is complete.</summary>
    [ExcelKey("completeCount")] public int completeCount;
}
