namespace Q4;

/// <summary>Where a tier of the tour is played.</summary>
public sealed class CCompetitionCourse
{
    [ExcelKey("COURSE_ID")] public uint courseId;
    [ExcelKey("GRADE")] public eTOUR_GRADE grade;
    [ExcelKey("TIER")] public byte tier;
    [ExcelKey("BACTIVE")] public bool bActive;
    [ExcelKey("NEED_CHARACTER_MIN")] public uint needCharacterMin;
    [ExcelKey("NEED_CHARACTER_MAX")] public uint needCharacterMax;
    [ExcelKey("GAME_RULE")] public eGAME_RULE GAME_RULE;
    [ExcelKey("COURSE")] public uint stageId;
}
