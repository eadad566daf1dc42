namespace Plumefrolic;

/// <summary>How one round of the league has ended: everybody's place or match, and the player's own cards.</summary>
public sealed class UI_SingleOpenPopupRank : UIPopupBase
{
    public Q4Text m_Title;
    public InfinityScrollView m_ScrollView;
    public SceneObject m_Pairs;
    public UI_ScoreBoardSingleLeague m_ScoreBoard;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SingleModeData season = League.m_data;
        SingleLeagueGame game = metadata?.Get<SingleLeagueGame>("SingleLeagueGame") ?? season.Phase.Games[0];
        m_Title.TextKey = game.game_name;
        m_ScrollView.Object.Active = game.IsStroke;
        m_Pairs.Active = game.IsMatch;
        if (game.IsStroke) ShowPlaces([.. season.GetAllPlayerDataForLeaderBoard(game.game_index)], game.game_index);
        if (game.IsMatch)
        {
            var pairs = season.Phase.PairsOf(game.game_index);
            List<UI_SingleTourmentSlotParent> slots = UIUtil.ResizeChildren<UI_SingleTourmentSlotParent>(m_Pairs.Transform, pairs.Count);
            for (int i = 0; i < pairs.Count; i++) slots[i].SetUI(pairs[i].First, pairs[i].Second, game.game_index);
        }
        m_ScoreBoard.Init(game);
    }

    void ShowPlaces(SingleLeaguePlayer[] players, int round) => m_ScrollView.Show([.. players.Select((player, place) =>
        new LeagueRoundLine(player, round, place > 0 && players[place - 1].GetRoundLastRank(round) == player.GetRoundLastRank(round)))],
        static line => line.Player.IsMyPlayer());

    public void OnClickClose() => OnClose();
}

/// <param name="Round">In its season or its finals.</param>
/// <param name="IsTied">With the line before.</param>
public sealed record LeagueRoundLine(SingleLeaguePlayer Player, int Round, bool IsTied);
