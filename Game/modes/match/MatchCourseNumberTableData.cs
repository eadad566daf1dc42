namespace Q4;

/// <summary>The courses that a grade plays on.</summary>
public sealed class MatchCourseNumberTableData
{
    [ExcelKey("GRADE")] public eMATCH_GRADE grade;

    /// <summary>Each in small letters.</summary>
    [ExcelKey("BUNDEL_NO")] public string[] courseNames = [];
}
