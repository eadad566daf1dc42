namespace Q4;

/// <summary>A range in which a record of a rival may lie, and how likely that is.</summary>
public sealed class SingleLeagueRecordRankingDecision
{
    [ExcelKey("DIVISION_INDEX")] public byte divisionIndex;
    [ExcelKey("CATEGORY")] public eRECORD_CATEGORY category;
    [ExcelKey("MIN_VALUE")] public int min;
    [ExcelKey("MAX_VALUE")] public int max;
    [ExcelKey("RATE")] public float rate;
}
