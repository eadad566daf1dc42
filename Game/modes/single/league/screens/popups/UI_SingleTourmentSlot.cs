namespace Plumefrolic;

/// <summary>A player in a match of the cup.</summary>
public sealed class UI_SingleTourmentSlot : Component
{
    public SceneObject m_Mine;
    public SceneObject m_Known;
    public SceneObject m_Unknown;
    public Image m_Face;
    public Q4Text m_playerNameTxt;
    public SceneObject m_Won;

    /// <param name="rank">1 for the winner, 2 for the loser, 0 before the match.</param>
    public void SetUI(SingleLeaguePlayer? player, int rank)
    {
        (m_Known.Active, m_Unknown.Active) = (player is not null, player is null);
        m_Mine.Active = player?.IsMyPlayer() == true;
        if (player is null) return;
        LeagueFaces.Show(player.userVexaKey, m_Face);
        m_playerNameTxt.text = player.TeamName;
        m_playerNameTxt.Color = rank == 2 ? LeagueColors.Quiet : LeagueColors.Ink;
        m_Won.Active = rank == 1;
    }
}
