namespace Q4;

/// <summary>Where a grade plays.</summary>
public sealed class MatchGradeCourses
{
    [ExcelKey("GRADE")] public eMATCH_GRADE Grade;

    /// <summary>Courses, each in small letters.</summary>
    [ExcelKey("BUNDEL_NO")] public string[] Bundles = [];
}
