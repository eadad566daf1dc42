/*
 * Shows one course, either as plain information or as a choice that can be banned. Init works out
 * from the player's grade whether the course is locked, which grade opens it and who has the home
 * bonus. Touches go to the callback, whose owner decides and then calls SetState; the icon itself
 * only makes sure that a locked course isn't banned.
 */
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

    Action<UITeamMatchCourseSelectIcon>? pickedCallback;

    public int courseIndex { get; private set; }

    public bool isLocked { get; private set; }

    public bool isBanned { get; private set; }

    /// <param name="onPicked">Null if the courses can't be selected.</param>
    public void Init(int course, TeamMatchGradeInfo grade, Action<UITeamMatchCourseSelectIcon>? onPicked)
    {
        (courseIndex, pickedCallback, Object.Name) = (course, onPicked, $"Course{course}");
        if (TeamMatchStages.FindStageOfCourse(course) is { } stage)
        {
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_courseIcon);
            m_courseOnName.text = TeamMatchStages.GetCourseName(stage);
        }
        // A course is locked if the stage group of the player's grade has no stage on it.
        int[] stageNumbers = [.. TeamMatches.GetTeamMatchStageNumByStageIndex(course, grade.stage_group)];
        isLocked = stageNumbers.Length == 0;
        // The lock appears only where courses can be picked. The required grade below is shown in
        // both cases.
        m_lock.Active = isLocked && pickedCallback is not null;
        TeamMatchGradeInfo? requiredGrade = isLocked
            ? TeamMatches.GetTeamMatchGradeFirstInfoByStageGroup(TeamMatches.GetCourseRequiredInfo(course, grade).StageGroup) : null;
        TeamGradeIcon.Show(requiredGrade, m_lockGradeIcon);
        // A locked course has no stages in the player's own group, so those of the required grade
        // are used to find its home golfer.
        if (requiredGrade is not null) stageNumbers = [.. TeamMatches.GetTeamMatchStageNumByStageIndex(course, requiredGrade.stage_group)];
        // Looks only at the first stage. NONE results if there is no stage, no bonus row or no
        // golfer for this season.
        eCHAR_TYPE homeGolfer = stageNumbers.Length > 0
            ? TeamMatches.GetTeamMatchBuffCourse(stageNumbers[0])?.GetGolfer(TeamMatches.Data.SeasonId)
            ?? eCHAR_TYPE.NONE : eCHAR_TYPE.NONE;
        m_buffMemberIcon.Object.Active = homeGolfer != eCHAR_TYPE.NONE;
        if (homeGolfer != eCHAR_TYPE.NONE) UIUtil.ShowGolferIcon(homeGolfer, m_buffMemberIcon);
        // Clears a ban left from earlier use of the icon. It has to follow the assignment of
        // isLocked, which SetState reads.
        SetState(false);
    }

    /// <summary>
    /// The field and the picture are set together, so the ban on screen matches the one that is
    /// counted.
    /// </summary>
    public void SetState(bool isOn) => m_ban.Active = isBanned = isOn && !isLocked;

    public void OnClickCourse() => pickedCallback?.Invoke(this);
}
