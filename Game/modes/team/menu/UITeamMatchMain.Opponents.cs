/*
 * Fills the list of possible opponents, keeps the selected one and leads on to the comparison of
 * the teams. GetPlayersList replaces the cells, and a touch on a cell comes back through
 * InitOpponent, which stores the team and lets ShowOpponent redraw the highlights and the right
 * side. The cells are shared with RefreshTicket, which colours them, and the menu's OnFrame keeps
 * the countdown on the refresh button going.
 */
namespace Plumefrolic;

/// <content>The possible opponents, and the selected one.</content>
public sealed partial class UITeamMatchMain
{
    const float BUTTON_HOLD_TIME = 5f;

    public Q4Button m_refreshButton;
    public Q4Text m_refreshTimerText;
    public UIRect m_userContent;
    public SceneObject m_opponentLPRoot;
    public Image m_opponentGradeIcon;
    public Q4Text m_opponentLPText;
    public Lettering m_opponentOVRText;
    public Q4Text m_opponentTeamname;
    public UI_CharacterRenderTexture m_opponentRenderTextureManager;

    List<UITeamMatchMainUser> cells = [];
    TeamMatchUserInfo? m_userInfo;
    /// <summary>
    /// Starts one full waiting time in the past, so the button is free at once: at clock time 0, 5
    /// - (0 + 5) leaves 0 seconds.
    /// </summary>
    double m_refreshTimestamp = -BUTTON_HOLD_TIME;

    /// <summary>The number of the current list, to ignore answers for older ones.</summary>
    int listNumber;

    public void GetPlayersList()
    {
        // Each request takes a new number, so the callbacks below can tell whether their list is
        // still the current one.
        int requestedList = ++listNumber;
        UIUtil.ResizeChildren<UITeamMatchMainUser>(m_userContent, 0);
        cells = [];
        Web.GAME_REQ_TEAMMATCH_OPPONENT_LIST(answer =>
        {
            if (this == null || requestedList != listNumber) return;
            List<TeamMatchUserInfo> teams = TeamMatchOpponents.ProcessUserList(answer);
            // The slice keeps the cells exactly as many as the teams, so cells[i] belongs to
            // teams[i].
            cells = UIUtil.ResizeChildren<UITeamMatchMainUser>(m_userContent, teams.Count)[..teams.Count];
            for (int i = 0; i < teams.Count; i++) ShowTeam(cells[i], teams[i]);
        }, static error => Log.Warn($"GAME_REQ_TEAMMATCH_OPPONENT_LIST ERROR : {error}"));

        void ShowTeam(UITeamMatchMainUser cell, TeamMatchUserInfo team)
        {
            cell.Init(team);
            cell.Object.Active = false; // until the team's leading golfer is known
            TeamMatchOpponents.RequestCharacterProfile(team, [team.firstCharacter], hasFailed =>
            {
                if (this != null && requestedList == listNumber) cell.Object.Active = !hasFailed;
            });
        }
    }

    /// <summary>Requests other teams. The button has a waiting time.</summary>
    public void RefreshUserList()
    {
        // Set before ShowRefreshTime, which reads it and so locks the button immediately instead
        // of at the next tick.
        m_refreshTimestamp = Clock.RealTime;
        ShowRefreshTime();
        GetPlayersList();
    }

    void ShowRefreshTime()
    {
        // Rounds up, so the button opens only after the whole wait: 4.2 seconds after a touch 0.8
        // remain, which shows 1, and at 5 seconds the result is 0.
        int secondsLeft = (int)Math.Ceiling(BUTTON_HOLD_TIME - (Clock.RealTime - m_refreshTimestamp));
        m_refreshButton.Interactable = secondsLeft <= 0;
        if (secondsLeft > 0) m_refreshTimerText.text = $"{secondsLeft}";
        else m_refreshTimerText.TextKey = "TEAM_OTHERS";
    }

    public void InitOpponent(TeamMatchUserInfo userInfo)
    {
        m_userInfo = userInfo;
        ShowOpponent();
    }

    public void ClearOpponent()
    {
        m_userInfo = null;
        ShowOpponent();
        RefreshUserList();
    }

    void ShowOpponent()
    {
        foreach (UITeamMatchMainUser cell in cells) cell.IsSelected(cell.UserInfo == m_userInfo);
        m_opponentLPRoot.Active = m_userInfo is not null;
        if (m_userInfo is not { } team)
        {
            m_opponentRenderTextureManager.Hide();
            return;
        }
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByUserInfo(team), m_opponentGradeIcon);
        m_opponentTeamname.text = team.userName;
        m_opponentLPText.text = CTextData.GetTextFormat("TEAM_POINTS", team.ladderPoint);
        m_opponentOVRText.Content = CUtil.GetMoneyCommaString(team.overall);
        // If the leading golfer's equipment isn't in the dictionary, a deck with only the golfer's
        // type is shown.
        m_opponentRenderTextureManager.Show(team.dicEnemyPlayDeckInfo.GetValueOrDefault(team.firstCharacter)
            ?? new PLAY_DECK_INFO { charType = team.firstCharacter });
    }

    /// <summary>Called when a team's data has been loaded completely, so that its real strength is known.</summary>
    public void RefreshOverall(TeamMatchUserInfo userInfo)
    {
        // A late answer for a team that is no longer selected changes only its cell.
        foreach (UITeamMatchMainUser cell in cells)
            if (cell.UserInfo == userInfo) cell.RefreshOverall();
        if (m_userInfo == userInfo) m_opponentOVRText.Content = CUtil.GetMoneyCommaString(userInfo.overall);
    }

    /// <summary>Compares both teams before a match, as soon as the data of all the other team's golfers has arrived.</summary>
    public void OnClickReady()
    {
        if (TeamMatches.GetTeamMatchTicketCount() < 1) Windows.ShowInstancePopup("NERR_NOT_ENOUGH_TICKET");
        else if (m_userInfo is not { } team) Windows.ShowMessagePopup(CTextData.GetText("TEAM_RANKING_MESSAGE_02"));
        else
        {
            eCHAR_TYPE[] missingGolfers = [.. Golfers.PlayableCharacters.Where(golfer => !team.dicEnemyFriendProfile.ContainsKey(golfer))];
            if (missingGolfers.Length > 0) Windows.ShowWaitPopup(WaitReason.Web); // otherwise a second touch would open the window twice
            // The comparison opens only from this callback, even if nothing was missing. It uses
            // the team that was selected at the touch, whatever is selected by then.
            TeamMatchOpponents.RequestCharacterProfile(team, missingGolfers, hasFailed =>
            {
                if (this != null) Windows.ShowPopupTeamMatchCompare(team, hasFailed);
            });
        }
    }
}
