namespace Q4;

/// <summary>What a tier asks of golfers, for the list of all tiers.</summary>
public sealed class CCompetitionCourseInfo
{
    [ExcelKey("GRADE")] public eTOUR_GRADE grade;
    [ExcelKey("TIER")] public byte tier;
    [ExcelKey("STAGE_LINK")] public int[] stageList = [];

    /// <summary>Metres that a drive should carry.</summary>
    [ExcelKey("DISTANCE")] public int distance;
}
