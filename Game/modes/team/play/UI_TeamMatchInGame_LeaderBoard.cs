namespace Plumefrolic;

/// <summary>The results of all holes, and the lead.</summary>
public sealed class UI_TeamMatchInGame_LeaderBoard : Component
{
    public Q4Text m_BlueName;
    public Q4Text m_RedName;
    public UI_PlayerPicture m_BlueProfile;
    public UI_PlayerPicture m_RedProfile;

    /// <summary>Missing if there is no room for the players' grades.</summary>
    [Optional] public Image? m_BlueGrade;
    [Optional] public Image? m_RedGrade;
    public UI_TeamMatchInGame_Mark[] m_BlueWin;
    public UI_TeamMatchInGame_Mark[] m_RedWin;
    public Lettering m_BlueResult;
    public Lettering m_RedResult;

    /// <param name="finishedHoles">The number of finished holes.</param>
    public void SetInit(TeamMatchLocalSaveData match, int finishedHoles)
    {
        TeamMatchUserInfo blue = match.BlueData.UserInfo, red = match.RedData.UserInfo;
        (m_BlueName.text, m_RedName.text) = (blue.userName, red.userName);
        m_BlueProfile.Show(blue.vexaKey, blue.firstCharacter);
        m_RedProfile.Show(red.vexaKey, red.firstCharacter);
        ShowGrade(blue, m_BlueGrade);
        ShowGrade(red, m_RedGrade);
        for (int hole = 0; hole < m_BlueWin.Length; hole++)
        {
            eRESULT? result = hole < finishedHoles ? match.GetHoleResult(hole) : null;
            m_BlueWin[hole].Show(result);
            m_RedWin[hole].Show(result is { } blueResult ? ResultUtility.ForOpponent(blueResult) : null);
        }
        int lead = match.GetLead(finishedHoles);
        (m_BlueResult.Content, m_RedResult.Content) = (MatchModeManager.GetLeadText(lead), MatchModeManager.GetLeadText(-lead));
    }

    static void ShowGrade(TeamMatchUserInfo player, Image? icon)
    {
        if (icon is not null) TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByUserInfo(player), icon);
    }
}
