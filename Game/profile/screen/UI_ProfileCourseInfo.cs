namespace Plumefrolic;

/// <summary>The figures of one course, or of all together, and how each golfer does there.</summary>
public sealed class UI_ProfileCourseInfo : Component
{
    public InfinityScrollView m_Courses;
    public Q4Text m_textCourseName;
    public Q4Text m_BestRecordTxt;
    public Lettering m_ShotAverageTxt;
    public Lettering m_FairwayPercentageTxt;
    public Lettering m_ParOnAverageTxt;
    public Lettering m_NearpinDistAverageTxt;

    /// <summary>Half rings that show the shares of fairways and greens.</summary>
    public Image m_FairwayPercentageImg;
    public Image m_GreenPercentageImg;
    public Lettering m_PuttingSuccessAverageTxt;
    public Lettering m_ChipInCntTxt;
    public UIRect m_Rows;

    static readonly string[] ComparisonFormats = ["0.##", "0.#", "0.#", "0.##", "0.##"];

    ProfileView view;

    /// <summary>Null for all courses.</summary>
    CCourseProfileData? currentCourse;

    public void Init(ProfileView newView)
    {
        view = newView;
        Show(currentCourse, resetPosition: true);
    }

    void Choose(CCourseProfileData? course) => Show(course, resetPosition: false);

    void Show(CCourseProfileData? course, bool resetPosition)
    {
        currentCourse = course;
        m_Courses.Show([new ProfileCourse(null, course is null, Choose), .. CCourseProfile.Instance.PlayableCourses
            .Select(playableCourse => new ProfileCourse(playableCourse, playableCourse == course, Choose))], resetPosition: resetPosition);
        COURSE_RECORD record = GetRecord(view.Records.courseDic);
        m_textCourseName.TextKey = course?.courseNameLocalTxt ?? "PROFILE_ALL_COURSES";
        m_BestRecordTxt.text = record.playholeCnt == 0 ? CTextData.GetText("PROFILE_NEVER_PLAYED")
            : CTextData.GetTextFormat("PROFILE_HOLES_AND_BEST", record.playholeCnt, currentCourse is null ? view.BestResultName
                : record.BestResultName);
        m_ShotAverageTxt.Content = record.ToParText;
        m_FairwayPercentageTxt.Content = record.FairwaysText;
        m_ParOnAverageTxt.Content = record.GreensText;
        m_FairwayPercentageImg.FillAmount = GetHalfRingFill(record.FairwayHitRate);
        m_GreenPercentageImg.FillAmount = GetHalfRingFill(record.GreenInRegulationRate);
        m_NearpinDistAverageTxt.Content = record.ToPinTextWithoutUnit;
        m_PuttingSuccessAverageTxt.Content = record.PuttsText;
        m_ChipInCntTxt.Content = GolfStatistics.FormatCount(record.chipInSuccessCnt);
        Object.Get<UI_ProfileComparison>()!.Show(
            UI_ProfileComparison.GetGains(view, GetRecord(view.OwnCourseRecords).ComparisonValues, record.ComparisonValues),
            ComparisonFormats);
        ProfileGolfer[] golfers = [.. view.Golfers.Values];
        List<UI_ProfileCourseInfoCharacter> rows = UIUtil.ResizeChildren<UI_ProfileCourseInfoCharacter>(m_Rows.Transform, golfers.Length);
        for (int i = 0; i < golfers.Length; i++)
            rows[i].Show(golfers[i].Type, GetRecord(view.Records.courseCharDic.GetValueOrDefault(golfers[i].Type)));
    }

    static float GetHalfRingFill(float? percent) => (percent ?? 0f) / 200f;

    COURSE_RECORD GetRecord(Dictionary<int, COURSE_RECORD>? records) => records is null ? new COURSE_RECORD()
        : currentCourse is null ? GolfStatistics.Sum(records.Values) : records.GetValueOrDefault((int)currentCourse.courseIdx)
        ?? new COURSE_RECORD();
}
