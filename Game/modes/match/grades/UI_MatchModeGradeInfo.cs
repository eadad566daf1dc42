namespace Plumefrolic;

/// <summary>A grade of ranked matches: the points that it requires, its courses, and the reward at the end of the season.</summary>
public sealed class UI_MatchModeGradeInfo : InfinityCell<MatchGradeData>
{
    const float DistanceStep = 50f;

    public SceneObject m_Mine;
    public Image m_Grade;
    public Q4Text m_Name;
    public Q4Text m_From;

    /// <summary>The number of holes in a match, and their total length.</summary>
    public Q4Text m_Round;
    public SceneObject[] m_Cells;
    public Image[] m_Courses;
    public Q4Text[] m_CourseNames;
    public Q4Text[] m_Tees;
    public Q4Text m_More;
    public UIMiniTooltipLauncher m_MoreNames;
    public Lettering m_Cash;

    public static bool IsOwn(MatchGradeData grade) => grade.grade == Matches.Grade;

    /// <summary>An approximate length, because the holes aren't known yet.</summary>
    static string FormatApproximateDistance(int meters) =>
        $"{DistanceStep * MathF.Round(DistanceUnits.GetDistance(meters) / DistanceStep):N0} {DistanceUnits.GetDistanceUnitString()}";

    static string GetCourseName(string picture) => CTextData.GetText($"COURSE_TABLE_{picture}_NAME");

    protected override void Show(MatchGradeData gradeData)
    {
        m_Mine.Active = IsOwn(gradeData);
        UI_MatchModeEmblem.ShowTrophy(m_Grade, gradeData.grade);
        m_Name.text = CUtil.GetCharGradeStr(gradeData.grade);
        m_From.text = gradeData.grade > eMATCH_GRADE.MASTER ? CTextData.GetTextFormat("MATCH_TOP", gradeData.minLP, gradeData.minRank)
            : CTextData.GetTextFormat("MATCH_FROM_POINTS", gradeData.minLP);
        m_Cash.Content = $"{Matches.GetSeasonRewardData(gradeData.grade)?.cash}";
        if (Matches.GetMatchGradeCourseRule(gradeData.grade) is { } course) ShowCourses(course);
    }

    void ShowCourses(MatchCourseData course)
    {
        m_Round.text = CTextData.GetTextFormat("MATCH_ROUND", course.playHole, FormatApproximateDistance(course.distance));
        string[] pictures = course.GetPictures();
        for (int i = 0; i < m_Courses.Length; i++)
        {
            m_Cells[i].Active = i < pictures.Length;
            if (i >= pictures.Length) continue;
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, pictures[i], m_Courses[i]);
            m_CourseNames[i].text = GetCourseName(pictures[i]);
            m_Tees[i].text = CTextData.GetTextFormat("MATCH_TEES", string.Join(", ", course.GetTees(pictures[i])));
        }
        string[] moreCourses = pictures[Math.Min(m_Courses.Length, pictures.Length)..];
        m_MoreNames.Object.Active = moreCourses.Length > 0;
        m_More.text = $"+{moreCourses.Length}";
        m_MoreNames.tooltipUpdateText = () => string.Join("\n", moreCourses.Select(GetCourseName));
    }
}
