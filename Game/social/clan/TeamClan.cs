namespace Plumefrolic;

/// <summary>The clan of a team, with its emblem and its name.</summary>
public sealed class TeamClan : Component
{
    public SceneObject m_Mark;
    public Image m_Inside;
    public Image m_Outside;
    public Q4Text m_Name;

    long shownPlayer;

    /// <param name="suffix">Additional text.</param>
    public void Show(TeamMatchUserInfo team, string suffix = "") => Show(team.clubName, team.clubInsideMark, team.clubOutsideMark, suffix);

    /// <summary>Shows the clan of a player. Nothing is shown without one, or until it is known.</summary>
    public void ShowClanOf(long player, string team)
    {
        bool isOtherPlayer = shownPlayer != player;
        shownPlayer = player;
        if (player == Login.playerID)
        {
            Show(Clans.HasMyClan() ? Clans.MyClanInfo : null); // an applicant has no clan yet
            return;
        }
        if (!isOtherPlayer) return;
        Show(null);
        Web.GAME_REQ_CLUB_TARGET_INFO(player, team, answer =>
        {
            if (this != null && shownPlayer == player) Show(Clans.ConvertClanInfo(answer, insertMap: false));
        });
    }

    void Show(ClanModel? clan)
    {
        Object.Active = clan is not null;
        if (clan is not null) Show(clan.name, clan.insideMarkId, clan.outsideMarkId);
    }

    void Show(string name, int inside, int outside, string suffix = "")
    {
        m_Mark.Active = inside > 0 && outside > 0;
        if (m_Mark.Active) UI_ClanUtil.DrawMark(inside, outside, m_Inside, m_Outside);
        m_Name.text = (name == "" ? CTextData.GetText("CLAN_NONE") : name) + suffix;
    }
}
