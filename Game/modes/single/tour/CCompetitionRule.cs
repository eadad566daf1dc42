namespace Q4;

/// <summary>How often a tier may be played, and which ranks lead out of it.</summary>
public sealed class CCompetitionRule
{
    [ExcelKey("GRADE")] public eTOUR_GRADE grade;
    [ExcelKey("TIER")] public byte tier;

    /// <summary>-1 for no limit.</summary>
    [ExcelKey("PLAY_COUNT")] public int limitPlayCount;
    [ExcelKey("TIER_UP_MATCH_PROGRESS")] public int tierUpMatchProgress;

    /// <summary>The last rank that leads up; 0 if none does.</summary>
    [ExcelKey("TIER_UP_RANK")] public int tierUpRank;

    /// <summary>The first rank that leads down; 0 if none does.</summary>
    [ExcelKey("TIER_DOWN_RANK")] public int tierDownRank;
    [ExcelKey("SPEND_LIMIT")] public byte spendCountLimitIndex;
}
