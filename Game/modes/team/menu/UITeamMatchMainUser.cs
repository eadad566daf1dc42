/*
 * Shows one team in the opponent list and passes touches on to the menu or the match windows. Init
 * stores the team and fills the cell from it; later the menu updates only the highlight, the
 * ticket colour and the strength.
 */
namespace Plumefrolic;

/// <summary>A possible opponent.</summary>
public sealed class UITeamMatchMainUser : Component, IRefreshable
{
    public Image m_teamMatchGradeMark;
    public UI_PlayerPicture m_vexaIcon;
    public SceneObject m_selectedBG;
    public Q4Text m_userName;
    public TeamClan m_clubName;
    public Q4Text m_rankPoint;
    public Lettering m_overall;
    public Image m_ticket;
    public Color m_NoTicketColor;

    public TeamMatchUserInfo UserInfo { get; private set; } = new();

    /// <summary>
    /// Looked up at each use and null while the menu doesn't exist, in which case a touch on the
    /// team does nothing.
    /// </summary>
    static UITeamMatchMain? Menu => UIWindowManager.Instance?.GetMenu<UITeamMatchMain>();

    public void Init(TeamMatchUserInfo userInfo)
    {
        // Set first, because Refresh and RefreshOverall read the team from here and not from the
        // parameter.
        UserInfo = userInfo;
        Object.Name = $"Team{userInfo.vexaKey}";
        m_userName.text = userInfo.userName;
        m_clubName.Show(userInfo);
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByUserInfo(userInfo), m_teamMatchGradeMark);
        Refresh();
        m_rankPoint.text = CTextData.GetTextFormat("TEAM_POINTS", userInfo.ladderPoint);
        RefreshTicketColor(TeamMatches.GetTeamMatchTicketCount());
        RefreshOverall();
        // A newly filled cell starts without a highlight, until ShowOpponent compares it with the
        // selection.
        m_selectedBG.Active = false;
    }

    /// <summary>The player's picture may arrive late.</summary>
    public void Refresh() => m_vexaIcon.Show(UserInfo.vexaKey, UserInfo.firstCharacter);

    public void IsSelected(bool isOn) => m_selectedBG.Active = isOn;

    public void RefreshTicketColor(int ticketCount) => m_ticket.Color = ticketCount > 0 ? Color.White : m_NoTicketColor;

    public void RefreshOverall() => m_overall.Content = CUtil.GetMoneyCommaString(UserInfo.overall);

    public void OnClickTeam() => Menu?.InitOpponent(UserInfo);

    /// <summary>Skips the comparison of the teams.</summary>
    public void OnClickCourseSelect()
    {
        // Without a ticket only a message appears, the same rule as in OnClickReady.
        if (TeamMatches.GetTeamMatchTicketCount() < 1) Windows.ShowInstancePopup("NERR_NOT_ENOUGH_TICKET");
        else Windows.ShowPopupTeamMatchGameSelect(UserInfo);
    }

    public void ShowUserProfile() => PlayerProfile.ReqFriendData(UserInfo.vexaKey, UserInfo.userName);
}
