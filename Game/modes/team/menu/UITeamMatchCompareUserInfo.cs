namespace Plumefrolic;

/// <summary>The head of a team: its player, grade, clan and strength.</summary>
public sealed class UITeamMatchCompareUserInfo : Component, IFollowsChanges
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
        m_userName.text = userInfo.userName;
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByUserInfo(userInfo), m_teamMatchGradeMark);
        Refresh();
        m_clubName.Show(userInfo, $", {CTextData.GetTextFormat("TEAM_POINTS", userInfo.ladderPoint)}");
        RefreshOverall();
    }

    /// <summary>The player's picture may be told late.</summary>
    public void Refresh() => m_vexaIcon.Show(m_userInfo.vexaKey, m_userInfo.firstCharacter);

    public void RefreshOverall() => m_overall.Content = CUtil.GetMoneyCommaString(m_userInfo.overall);
}
