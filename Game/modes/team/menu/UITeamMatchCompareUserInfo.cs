namespace Plumefrolic;

/// <summary>The head of a team: its captain, grade, clan and strength.</summary>
public sealed class UITeamMatchCompareUserInfo : Component
{
    public Image m_teamMatchGradeMark;
    public Image m_vexaIcon;
    public Q4Text m_userName;
    public TeamClan m_clubName;
    public Lettering m_overall;

    TeamMatchUserInfo m_userInfo = new();

    public void Init(TeamMatchUserInfo userInfo)
    {
        m_userInfo = userInfo;
        m_userName.text = userInfo.userName;
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByUserInfo(userInfo), m_teamMatchGradeMark);
        UIUtil.ShowGolferIcon(userInfo.firstCharacter, m_vexaIcon);
        m_clubName.Show(userInfo, $", {CTextData.GetTextFormat("TEAM_POINTS", userInfo.ladderPoint)}");
        RefreshOverall();
    }

    public void RefreshOverall() => m_overall.Content = CUtil.GetMoneyCommaString(m_userInfo.overall);
}
