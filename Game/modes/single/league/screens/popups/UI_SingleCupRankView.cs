namespace Plumefrolic;

/// <summary>The cup: everybody who is still in it, round by round.</summary>
public sealed class UI_SingleCupRankView : Component
{
    /// <summary>One place for two who meet; those of the first round first.</summary>
    public UI_SingleTourmentSlotParent[] m_Pairs;

    public SceneObject m_Champion;
    public Image m_ChampionFace;
    public Q4Text m_ChampionName;
    public SceneObject m_Prizes;

    public void SetUI()
    {
        SingleModeData season = League.m_data;
        ShowPrizes(season);
        int place = 0;
        SingleLeaguePlayer? champion = null;
        foreach (SingleLeagueGame game in season.Regular.Games.Where(static game => game.game_type == eSINGLE_GAME_TYPE.COMPETITION))
        {
            var pairs = season.Regular.PairsOf(game.game_index);
            int count = season.GetCupMatchRoundName(game.game_order_index) / 2;
            for (int i = 0; i < count && place < m_Pairs.Length; i++)
            {
                if (i < pairs.Count) m_Pairs[place++].SetUI(pairs[i].First, pairs[i].Second, game.game_index);
                else m_Pairs[place++].SetEmpty();
            }
            champion = count == 1 && pairs is [var last] ? new[] { last.First, last.Second }.FirstOrDefault(player =>
                player.GetRoundLastRank(game.game_index) == 1) : null;
        }
        m_Champion.Active = champion is not null;
        if (champion is null) return;
        LeagueFaces.Show(champion.userVexaKey, m_ChampionFace);
        m_ChampionName.text = champion.TeamName;
    }

    void ShowPrizes(SingleModeData season)
    {
        SingleModeManager league = League;
        uint prizes = league.GetSingleLeagueTable(season.Division)?.GetCupLeagueReward(season.Season.Type) ?? 0;
        SingleLeagueReward[] rewards = [.. league.GetSingleLeagueRewardList(prizes).Where(row => row.min <= season.Regular.CupRounds + 1)];
        List<UISingleCupPrize> rows = UIUtil.ResizeChildren<UISingleCupPrize>(m_Prizes.Transform, rewards.Length);
        for (int i = 0; i < rewards.Length; i++) rows[i].SetUI(rewards[i]);
    }
}
