namespace Plumefrolic;

/// <summary>What opens a course for training: a grade in matches, or gold.</summary>
public sealed class CCourseOpenInfo
{
    /// <summary>The group of its acts.</summary>
    [ExcelKey("GROUP")] public int ID;

    [ExcelKey("GRADE")] public eMATCH_GRADE gradeOpen;
    [ExcelKey("OPEN_GOLD")] public int priceOpen;

    public int CourseNum => ID - TrainingManager.GROUP_HEADER;

    public string Name => CTextData.GetText($"COURSE_TABLE_C{CourseNum:00}_NAME");
}
