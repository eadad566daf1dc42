namespace Plumefrolic;

/// <summary>A player in the league with rank and points, to which those of the last round are added.</summary>
public sealed class UISingleLeagueRankSlot : Component
{
    public Lettering m_rank;
    public SceneObject m_mine;
    public Q4Text m_teamName;
    public Lettering m_rankPoint;
    public Q4Text m_rankPointChange;

    int points, remainingPoints;

    public bool IsCounted => remainingPoints == 0;

    public void SetUI(SingleLeaguePlayer player, int roundIndex)
    {
        m_rank.Content = $"{player.m_totalRankByPoint}";
        m_mine.Active = player.IsMyPlayer();
        m_teamName.text = player.TeamName;
        (points, remainingPoints) = (player.GetTotalRankPointExclude(roundIndex), player.GetRoundRankPoint(roundIndex));
        Show();
    }

    public void CountOne()
    {
        if (remainingPoints == 0) return;
        (points, remainingPoints) = (points + 1, remainingPoints - 1);
        Show();
    }

    void Show()
    {
        m_rankPoint.Content = $"{points}";
        m_rankPointChange.text = remainingPoints > 0 ? $"+{remainingPoints}" : "";
    }
}
