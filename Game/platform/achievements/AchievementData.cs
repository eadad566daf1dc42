namespace Q4;

/// <summary>What every platform says of an achievement.</summary>
public abstract class AchievementData
{
    [ExcelKey("strPID")] public string strPID = "";

    /// <summary>How often it takes.</summary>
    [ExcelKey("completeCount")] public int completeCount;
}
