namespace Plumefrolic;

/// <summary>All courses of team matches, with the golfer who has a home bonus on each this season.</summary>
public sealed class UITeamMatchCourseInfo : UIPopupBase
{
    public UIRect mCourseIconRoot;
    public Q4Text mInfoText;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        InitCourses(mCourseIconRoot, null);
        mInfoText.text = GetBuffText();
    }

    /// <param name="onPicked">Null if the courses can't be selected.</param>
    public static List<UITeamMatchCourseSelectIcon> InitCourses(UIRect root, Action<UITeamMatchCourseSelectIcon>? onPicked)
    {
        if (TeamMatches.GetMyTeamMatchGradeInfo() is not { } grade) return [];
        IReadOnlyList<int> courses = TeamMatches.TeamMatchAllBuffCoursesSet;
        List<UITeamMatchCourseSelectIcon> icons = UIUtil.ResizeChildren<UITeamMatchCourseSelectIcon>(root, courses.Count)[..courses.Count];
        for (int i = 0; i < courses.Count; i++) icons[i].Init(courses[i], grade, onPicked);
        return icons;
    }

    public static string GetBuffText() =>
        CTextData.GetTextFormat("TEAM_RANKING_012",
            MathF.Round((TeamMatches.TeamMatchBuffCourseDic.Values.FirstOrDefault()?.courseBuff ?? 0.1f) * 100f, 1));
}
