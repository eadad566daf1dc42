namespace Plumefrolic;

/// <summary>Somebody of the player's group: place, points, and how well it goes in the round.</summary>
public sealed class UI_SingleMainUserInfo : Component
{
    public SceneObject m_userBg;
    public Lettering m_Rank;
    public Image m_userImg;
    public Q4Text m_userName;
    public Lettering m_Points;
    public SceneObject m_Rises;
    public SceneObject m_Falls;

    public void SetUI(SingleLeagueGame game, SingleLeaguePlayer player)
    {
        bool isOwn = player.IsMyPlayer();
        m_userBg.Active = isOwn;
        m_Rank.Content = player.TotalRankPoint > 0 ? $"{player.m_totalRankByPoint}" : "-";
        LeagueFaces.Show(player.userVexaKey, m_userImg);
        m_userName.text = player.TeamName;
        m_Points.Content = $"{player.TotalRankPoint}";
        int form = isOwn ? 0 : League.m_data.FormOf(game, player);
        (m_Rises.Active, m_Falls.Active) = (form > 0, form < 0);
    }
}
