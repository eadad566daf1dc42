namespace Plumefrolic;

/// <summary>The three who led when a season ended.</summary>
public sealed record MatchChampions(string Date, IReadOnlyList<string> Names);

public sealed class UI_MatchModeRankingPlumefrolic : InfinityCell<MatchChampions>
{
    public Q4Text m_Date;
    public Q4Text[] m_Names;

    protected override void Show(MatchChampions season)
    {
        m_Date.text = season.Date;
        for (int i = 0; i < m_Names.Length; i++) m_Names[i].text = i < season.Names.Count ? season.Names[i] : "-";
    }
}
