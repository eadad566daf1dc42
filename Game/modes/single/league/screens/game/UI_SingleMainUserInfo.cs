namespace Plumefrolic;

/// <summary>A player of the same group, with place and points.</summary>
public sealed class UI_SingleMainUserInfo : Component
{
    public SceneObject m_userBg;
    public Lettering m_Rank;
    public Image m_userImg;
    public Q4Text m_userName;
    public Lettering m_Points;

    public void SetUI(SingleLeaguePlayer player)
    {
        m_userBg.Active = player.IsMyPlayer();
        m_Rank.Content = player.TotalRankPoint > 0 ? $"{player.m_totalRankByPoint}" : "-";
        LeagueFaces.Show(player.userVexaKey, m_userImg);
        m_userName.text = player.TeamName;
        m_Points.Content = $"{player.TotalRankPoint}";
    }
}
