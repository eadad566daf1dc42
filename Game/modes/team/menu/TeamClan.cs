namespace Plumefrolic;

/// <summary>The clan of a team: its mark, and its name.</summary>
public sealed class TeamClan : Component
{
    public SceneObject m_Mark;
    public Image m_Inside;
    public Image m_Outside;
    public Q4Text m_Name;

    /// <param name="rest">What is to say beside.</param>
    public void Show(TeamMatchUserInfo team, string rest = "")
    {
        m_Mark.Active = team is { clubInsideMark: > 0, clubOutsideMark: > 0 };
        if (m_Mark.Active) UI_ClanUtil.DrawMark(team.clubInsideMark, team.clubOutsideMark, m_Inside, m_Outside);
        m_Name.text = (team.clubName == "" ? CTextData.GetText("CLAN_NONE") : team.clubName) + rest;
    }
}
