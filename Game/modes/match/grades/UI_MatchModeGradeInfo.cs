namespace Plumefrolic;

/// <summary>A grade: from how many points on, where it plays, and what its season brings.</summary>
public sealed class UI_MatchModeGradeInfo : InfinityCell<MatchGradeData>
{
    public SceneObject m_Mine;
    public Image m_Grade;
    public Q4Text m_Name;
    public Q4Text m_From;
    public Image[] m_Courses;
    public UIMiniTooltipLauncher[] m_CourseNames;
    public Q4Text m_More;
    public Lettering m_Cash;

    public static bool IsOwn(MatchGradeData grade) => grade.grade == Matches.Grade;

    protected override void Show(MatchGradeData rule)
    {
        m_Mine.Active = IsOwn(rule);
        UI_MatchModeEmblem.Show(m_Grade, rule.grade);
        m_Name.text = CUtil.GetCharGradeStr(rule.grade);
        m_From.text = rule.grade > eMATCH_GRADE.MASTER ? CTextData.GetTextFormat("MATCH_FROM_PLACE", rule.minRank)
            : CTextData.GetTextFormat("MATCH_FROM_POINTS", rule.minLP);
        m_Cash.Content = $"{Matches.GetSeasonRewardData(rule.grade)?.cash}";
        CStage[] courses = Matches.GetMatchGradeCourseRule(rule.grade)?.GetCourses() ?? [];
        for (int i = 0; i < m_Courses.Length; i++)
        {
            m_CourseNames[i].Object.Active = i < courses.Length;
            if (i >= courses.Length) continue;
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, courses[i].mCourseImage, m_Courses[i]);
            m_CourseNames[i].tooltipTextKey = courses[i].mName;
        }
        m_More.text = courses.Length > m_Courses.Length ? $"+{courses.Length - m_Courses.Length}" : "";
    }
}
