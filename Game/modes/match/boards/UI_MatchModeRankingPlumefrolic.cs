namespace Plumefrolic;

/// <summary>The three who led when a season ended.</summary>
public sealed record MatchChampions(string Date, IReadOnlyList<(long Player, string Name)> Leaders);

public sealed class UI_MatchModeRankingPlumefrolic : InfinityCell<MatchChampions>
{
    public Q4Text m_Date;
    public Q4Text[] m_Names;

    IReadOnlyList<(long Player, string Name)> leaders = [];

    protected override void Show(MatchChampions season)
    {
        leaders = season.Leaders;
        m_Date.text = season.Date;
        for (int i = 0; i < m_Names.Length; i++) m_Names[i].text = i < leaders.Count ? leaders[i].Name : "-";
    }

    public void ShowProfile(int place)
    {
        if (place < leaders.Count) UI_MatchModeRankingPlayer.ShowProfileOf(leaders[place].Player, leaders[place].Name);
    }
}
