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

    static readonly string[] Formats = ["0.##", "0.#", "0.#", "0.##", "0.##"];

    ProfileView view;

    /// <summary>Null for all courses.</summary>
    CCourseProfileData? current;

    public void Init(ProfileView shown)
    {
        view = shown;
        Show(current, fromStart: true);
    }

    void Choose(CCourseProfileData? course) => Show(course, fromStart: false);

    void Show(CCourseProfileData? course, bool fromStart)
    {
        current = course;
        m_Courses.Show([new ProfileCourse(null, course is null, Choose), .. CCourseProfile.Instance.Playable
            .Select(one => new ProfileCourse(one, one == course, Choose))], resetPosition: fromStart);
        COURSE_RECORD record = Of(view.Records.courseDic);
        m_textCourseName.TextKey = course?.courseNameLocalTxt ?? "PROFILE_ALL_COURSES";
        m_BestRecordTxt.text = record.playholeCnt == 0 ? CTextData.GetText("PROFILE_NEVER_PLAYED")
            : CTextData.GetTextFormat("PROFILE_HOLES_AND_BEST", record.playholeCnt, current is null ? view.BestHole : record.BestHole);
        m_ShotAverageTxt.Content = record.ToPar;
        m_FairwayPercentageTxt.Content = record.Fairways;
        m_ParOnAverageTxt.Content = record.Greens;
        m_FairwayPercentageImg.FillAmount = HalfRing(record.FairwayHitRate);
        m_GreenPercentageImg.FillAmount = HalfRing(record.GreenInRegulationRate);
        m_NearpinDistAverageTxt.Content = record.ToPinWithoutUnit;
        m_PuttingSuccessAverageTxt.Content = record.Putts;
        m_ChipInCntTxt.Content = GolfStatistics.Count(record.chipInSuccessCnt);
        Object.Get<UI_ProfileComparison>()!.Show(
            UI_ProfileComparison.Gains(view, Of(view.OwnCourses).ComparisonValues, record.ComparisonValues), Formats);
        ProfileGolfer[] golfers = [.. view.Golfers.Values];
        List<UI_ProfileCourseInfoCharacter> rows = UIUtil.ResizeChildren<UI_ProfileCourseInfoCharacter>(m_Rows.Transform, golfers.Length);
        for (int i = 0; i < golfers.Length; i++)
            rows[i].Show(golfers[i].Type, Of(view.Records.courseCharDic.GetValueOrDefault(golfers[i].Type)));
    }

    static float HalfRing(float? percent) => (percent ?? 0f) / 200f;

    COURSE_RECORD Of(Dictionary<int, COURSE_RECORD>? records) => records is null ? new COURSE_RECORD()
        : current is null ? GolfStatistics.Sum(records.Values) : records.GetValueOrDefault((int)current.courseIdx) ?? new COURSE_RECORD();
}
