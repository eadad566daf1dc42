namespace Plumefrolic;

/// <summary>What opens a course for training: a grade in matches, or gold.</summary>
public sealed class CCourseOpenInfo
{
    /// <summary>The group of its acts.</summary>
    [ExcelKey("GROUP")] public int ID;

    [ExcelKey("GRADE")] public eMATCH_GRADE gradeOpen;
    [ExcelKey("OPEN_GOLD")] public int priceOpen;

    public int CourseNum => ID - TrainingManager.GROUP_HEADER;

    /// <summary>The name of its files.</summary>
    public string Bundle => $"C{CourseNum:00}";

    public void ShowPicture(Image image) => UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, Bundle, image);

    public string Name => CTextData.GetText($"COURSE_TABLE_{Bundle}_NAME");
}
