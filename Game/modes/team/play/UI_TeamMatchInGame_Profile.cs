namespace Plumefrolic;

/// <summary>The player of a team, with name, picture, grade and points.</summary>
public sealed class UI_TeamMatchInGame_Profile : Component
{
    public Q4Text m_NameText;
    public UI_PlayerPicture m_ProfileImg;
    public Image m_GradeImg;
    [Optional] public Q4Text? m_Point;

    public void SetInit(TeamMatchUserInfo userinfo)
    {
        m_NameText.text = userinfo.userName;
        m_ProfileImg.Show(userinfo.vexaKey, userinfo.firstCharacter);
        m_Point?.text = CTextData.GetTextFormat("TEAM_POINTS", userinfo.ladderPoint);
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByUserInfo(userinfo), m_GradeImg);
    }
}
