namespace Plumefrolic;

/// <summary>The cup: everybody who is still in it, round by round.</summary>
public sealed class UI_SingleCupRankView : Component
{
    /// <summary>The matches, starting with the first round.</summary>
    public UI_SingleTourmentSlotParent[] m_Pairs;

    /// <summary>The connections between the matches. They show the way of each winner.</summary>
    public SceneObject[] m_Roads;

    public SceneObject m_Champion;
    public Image m_ChampionFace;
    public Q4Text m_ChampionName;
    public SceneObject m_Prizes;

    public void SetUI()
    {
        SingleModeData season = League.m_data;
        ShowPrizes(season);
        var winners = new SingleLeaguePlayer?[m_Pairs.Length];
        int pairIndex = 0;
        foreach (SingleLeagueGame game in season.Regular.Games.Where(static game => game.game_type == eSINGLE_GAME_TYPE.COMPETITION))
        {
            var pairs = season.Regular.GetPairs(game.game_index);
            int pairCount = season.GetCupMatchRoundName(game.game_order_index) / 2;
            for (int i = 0; i < pairCount && pairIndex < m_Pairs.Length; i++, pairIndex++)
            {
                if (i < pairs.Count) m_Pairs[pairIndex].SetUI(pairs[i].First, pairs[i].Second, game.game_index);
                else m_Pairs[pairIndex].SetEmpty();
                winners[pairIndex] = i < pairs.Count ? FindWinner(pairs[i], game.game_index) : null;
            }
        }
        for (int i = 0; i < m_Roads.Length; i++)
            m_Roads[i].Active = winners[i] is { } winner && winner == winners[(m_Pairs.Length + 1 + i) / 2];
        SingleLeaguePlayer? champion = winners[^1];
        m_Champion.Active = champion is not null;
        if (champion is null) return;
        LeagueFaces.Show(champion.userVexaKey, m_ChampionFace);
        m_ChampionName.text = champion.TeamName;
    }

    static SingleLeaguePlayer? FindWinner((SingleLeaguePlayer First, SingleLeaguePlayer Second) pair, int round) =>
        pair.First.GetRoundLastRank(round) == 1 ? pair.First : pair.Second.GetRoundLastRank(round) == 1 ? pair.Second : null;

    void ShowPrizes(SingleModeData season)
    {
        SingleModeManager league = League;
        uint prizes = league.GetSingleLeagueTable(season.Division)?.GetCupLeagueReward(season.Season.Type) ?? 0;
        SingleLeagueReward[] rewards = [.. league.GetSingleLeagueRewardList(prizes).Where(row => row.min <= season.Regular.CupRounds + 1)];
        List<UISingleCupPrize> rows = UIUtil.ResizeChildren<UISingleCupPrize>(m_Prizes.Transform, rewards.Length);
        for (int i = 0; i < rewards.Length; i++) rows[i].SetUI(rewards[i]);
    }
}
