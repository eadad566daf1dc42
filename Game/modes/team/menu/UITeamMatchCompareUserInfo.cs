/*
 * Draws the header of one team and keeps a reference to its data, so changes made to that object
 * elsewhere appear at the next redraw. Init and Refresh draw everything, while RefreshOverall
 * updates just the strength, as the comparison popup needs after adding up the golfers.
 */
namespace Plumefrolic;

/// <summary>The header of a team: its player, grade, clan and strength.</summary>
public sealed class UITeamMatchCompareUserInfo : Component, IRefreshable
{
    public Image m_teamMatchGradeMark;
    public UI_PlayerPicture m_vexaIcon;
    public Q4Text m_userName;
    public TeamClan m_clubName;
    public Lettering m_overall;

    TeamMatchUserInfo m_userInfo = new();

    public void Init(TeamMatchUserInfo userInfo)
    {
        m_userInfo = userInfo;
        Show();
    }

    /// <summary>The player's clan and the pictures may arrive late.</summary>
    public void Refresh()
    {
        // The own team is fetched anew to pick up late data; another team keeps the object it was
        // given.
        if (m_userInfo.vexaKey == Login.playerID) m_userInfo = TeamMatches.GetOwnTeam();
        Show();
    }

    void Show()
    {
        m_userName.text = m_userInfo.userName;
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByUserInfo(m_userInfo), m_teamMatchGradeMark);
        m_vexaIcon.Show(m_userInfo.vexaKey, m_userInfo.firstCharacter);
        m_clubName.Show(m_userInfo, $", {CTextData.GetTextFormat("TEAM_POINTS", m_userInfo.ladderPoint)}");
        RefreshOverall();
    }

    public void RefreshOverall() => m_overall.Content = CUtil.GetMoneyCommaString(m_userInfo.overall);
}
