namespace Plumefrolic;

/// <summary>A course of team matches: its golfer with a home bonus, whether it can be played, and whether it is excluded.</summary>
public sealed class UITeamMatchCourseSelectIcon : Component
{
    public Image m_courseIcon;
    public Q4Text m_courseOnName;
    public Image m_buffMemberIcon;
    public SceneObject m_ban;
    public SceneObject m_lock;
    public Image m_lockGradeIcon;

    Action<UITeamMatchCourseSelectIcon>? picked;

    public int courseIndex { get; private set; }

    public bool isLocked { get; private set; }

    public bool isBanned { get; private set; }

    /// <param name="onPicked">Null if the courses can't be selected.</param>
    public void Init(int course, TeamMatchGradeInfo grade, Action<UITeamMatchCourseSelectIcon>? onPicked)
    {
        (courseIndex, picked, Object.Name) = (course, onPicked, $"Course{course}");
        if (TeamMatchStages.OfCourse(course) is { } first)
        {
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, first.mCourseImage, m_courseIcon);
            m_courseOnName.text = TeamMatchStages.NameOf(first);
        }
        int[] played = [.. TeamMatches.GetTeamMatchStageNumByStageIndex(course, grade.stage_group)];
        isLocked = played.Length == 0;
        m_lock.Active = isLocked && picked is not null;
        TeamMatchGradeInfo? opens = isLocked
            ? TeamMatches.GetTeamMatchGradeFirstInfoByStageGroup(TeamMatches.GetCourseRequiredInfo(course, grade).StageGroup) : null;
        TeamGradeIcon.Show(opens, m_lockGradeIcon);
        if (opens is not null) played = [.. TeamMatches.GetTeamMatchStageNumByStageIndex(course, opens.stage_group)];
        eCHAR_TYPE home = played.Length > 0 ? TeamMatches.GetTeamMatchBuffCourse(played[0])?.GetGolfer(TeamMatches.Data.SeasonId)
            ?? eCHAR_TYPE.NONE : eCHAR_TYPE.NONE;
        m_buffMemberIcon.Object.Active = home != eCHAR_TYPE.NONE;
        if (home != eCHAR_TYPE.NONE) UIUtil.ShowGolferIcon(home, m_buffMemberIcon);
        SetState(false);
    }

    public void SetState(bool isOn) => m_ban.Active = isBanned = isOn && !isLocked;

    public void OnClickCourse() => picked?.Invoke(this);
}
