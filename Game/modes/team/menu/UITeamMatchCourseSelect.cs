/*
 * Lets the player exclude courses, draws a stage from the rest and starts the match on it. OnEnter
 * creates the icons, which hold the lock and ban states themselves, and ToggleBan handles their
 * touches. OnClickFinish draws the stage and shows the announcement, whose end triggers
 * RequestMatch. If the server accepts, OpenMemberSelection moves the surrounding popup to its next
 * screen; otherwise HandleRefusal makes the button usable again.
 */
namespace Plumefrolic;

/// <summary>The choice of the course: the player can exclude some, and one of the others is drawn at random.</summary>
public sealed class UITeamMatchCourseSelect : Component
{
    public UITeamMatchCompareUserInfo m_MyTeam;
    public UITeamMatchCompareUserInfo m_OtherTeam;
    public UIRect mCourseIconRoot;
    public Q4Text m_courseBuffDesc;
    public Q4Text m_courseSelectDesc;
    public Q4Button m_Finish;

    TeamMatchUserInfo m_otherUserInfo = new();
    List<UITeamMatchCourseSelectIcon> m_allTeamMatchCourseIcons = [];

    /// <summary>
    /// Without it an accepted match doesn't lead to the member selection, so the owner has to set
    /// it before the player can finish.
    /// </summary>
    public UITeamMatchSelectPopup? mainModule { get; set; }

    /// <summary>
    /// Evaluated afresh at each use, so it follows the icons' current state.
    /// </summary>
    public IEnumerable<UITeamMatchCourseSelectIcon> TempSelectedIcons => m_allTeamMatchCourseIcons.Where(static icon => icon.isBanned);

    IEnumerable<UITeamMatchCourseSelectIcon> AvailableIcons =>
        m_allTeamMatchCourseIcons.Where(static icon => icon is { isLocked: false, isBanned: false });

    /// <summary>
    /// Zero if the player has no grade, which forbids all bans.
    /// </summary>
    static int MaxBans => TeamMatches.GetMyTeamMatchGradeInfo()?.course_ban_count ?? 0;

    public void OnEnter(Metadata? metadata)
    {
        m_otherUserInfo = metadata.Get("otherUserInfo", m_otherUserInfo);
        m_MyTeam.Init(TeamMatches.GetOwnTeam());
        m_OtherTeam.Init(m_otherUserInfo);
        m_courseBuffDesc.text = UITeamMatchCourseInfo.GetBuffText();
        m_courseSelectDesc.text = CTextData.GetTextFormat("TEAM_RANKING_021", MaxBans);
        m_allTeamMatchCourseIcons = UITeamMatchCourseInfo.InitCourses(mCourseIconRoot, ToggleBan);
    }

    /// <summary>Excludes a course or includes it again. At least one course must remain.</summary>
    void ToggleBan(UITeamMatchCourseSelectIcon icon)
    {
        // Lifting a ban is not restricted. With MaxBans at 2 a third ban is refused, and so is
        // banning the only course still available, even if bans are left.
        if (!icon.isBanned && (TempSelectedIcons.Count() >= MaxBans || AvailableIcons.Count() < 2)) return;
        icon.SetState(!icon.isBanned);
    }

    public void OnClickFinish()
    {
        if (TeamMatches.GetTeamMatchTicketCount() < 1)
        {
            Windows.ShowInstancePopup("NERR_NOT_ENOUGH_TICKET");
            return;
        }
        UITeamMatchCourseSelectIcon[] availableIcons = [.. AvailableIcons];
        if (availableIcons.Length == 0 || TeamMatches.GetMyTeamMatchGradeInfo() is not { } grade) return;
        // One stage is drawn per course before the final draw. A course with four stages thus
        // enters it once, just like a course with a single stage.
        int[] stages = [.. availableIcons.Select(icon =>
            Random.Shared.GetItems([.. TeamMatches.GetTeamMatchStageNumByStageIndex(icon.courseIndex, grade.stage_group)], 1)[0])];
        // Stages that aren't being updated are preferred. If all of them are, the draw uses the
        // full list, and CanPlayStage below decides whether to go on.
        int[] downloadedStages = [.. stages.Where(static stage => !UIWindowManager.IsStageUpdating((uint)stage))];
        int stage = Random.Shared.GetItems(downloadedStages.Length > 0 ? downloadedStages : stages, 1)[0];
        if (!Windows.CanPlayStage((uint)stage)) return;
        // Stays disabled during the announcement and the request, so that a second press can't
        // start another match.
        m_Finish.Interactable = false;
        Vexa.SendSingularEvent(eSINGULAR_EVENT.First_TeamRankingMatch);
        Windows.ShowPopupTeamMatchDirection(eTEAMMATCH_DIRECTION.COURSE_SELECT, (uint)stage, () => RequestMatch(stage));
    }

    void RequestMatch(int stage)
    {
        // Runs after the announcement, when this component may already be gone; then no match is
        // requested.
        if (this == null) return;
        TeamMatchSaves.SetReady(stage, m_otherUserInfo);
        Network.GAME_REQ_TEAM_RANK_GAME_START(TeamMatches.ServerInfoData.seasonId, stage, m_otherUserInfo.ToOpponentInfo())
            .Await(() => OpenMemberSelection(stage), onRefused: HandleRefusal);
    }

    /// <summary>If the season is over, also closes the window, so that the menu behind leads to the new one.</summary>
    void HandleRefusal()
    {
        m_Finish.Interactable = true;
        if (TeamMatches.IsSeasonOver) mainModule?.OnClose();
    }

    void OpenMemberSelection(int stage)
    {
        if (this == null) return;
        mainModule?.ChangeToMemberSelectScreen(new Metadata
        {
            { "STAGE", stage }, { "DEFENSEDECK", m_otherUserInfo.defenseDeck.ToArray() }, { "otherUserInfo", m_otherUserInfo },
        });
    }
}
