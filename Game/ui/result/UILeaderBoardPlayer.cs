namespace Plumefrolic;

/// <summary>A player of the league's field.</summary>
public sealed class UILeaderBoardPlayer : Component
{
    public Lettering m_Rank;
    public SceneObject m_mine;
    public Q4Text m_Name;
    public Lettering m_Score;

    public void SetPlayer(int rank, SingleLeaguePlayer player, int score)
    {
        m_Rank.Content = $"{rank}";
        m_mine.Active = player.IsMyPlayer();
        m_Name.text = player.TeamName;
        m_Score.Content = CUtil.GetParText(score);
    }
}
