namespace Plumefrolic;

/// <summary>How one round of the league has ended: everybody's place or match, and the player's own cards.</summary>
public sealed class UI_SingleOpenPopupRank : UIPopupBase
{
    public Q4Text m_Title;
    public InfinityScrollView m_ScrollView;
    public SceneObject m_Pairs;

    /// <summary>What a match brings for the season. Those of the cup bring nothing.</summary>
    public Q4Text m_WinPoint;
    public UI_ScoreBoardSingleLeague m_ScoreBoard;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SingleModeData season = League.m_data;
        SingleLeagueGame game = metadata?.Get<SingleLeagueGame>("SingleLeagueGame") ?? season.Phase.Games[0];
        m_Title.TextKey = game.game_name;
        m_ScrollView.Object.Active = game.IsStrokePlay;
        m_Pairs.Active = game.IsMatchPlay;
        uint winPoints = game.IsMatchPlay ? League.GetRankPointAtGame(game, 1) : 0;
        m_WinPoint.text = winPoints > 0 ? CTextData.GetTextFormat("LEAGUE_DUEL_BRINGS", winPoints, League.GetRankPointAtGame(game, 2)) : "";
        if (game.IsStrokePlay)
            ShowLines(season.GetTryCount(game.game_index) > 0 ? GetPlaces(game) : GetPrizes(game),
                season.Phase.IsEliminationRound(game) ? game.cut_off : int.MaxValue);
        if (game.IsMatchPlay)
        {
            var pairs = season.Phase.GetPairs(game.game_index);
            List<UI_SingleTourmentSlotParent> slots = UIUtil.ResizeChildren<UI_SingleTourmentSlotParent>(m_Pairs.Transform, pairs.Count);
            for (int i = 0; i < pairs.Count; i++) slots[i].SetUI(pairs[i].First, pairs[i].Second, game.game_index);
        }
        m_ScoreBoard.Init(game);
    }

    /// <param name="lastQualifyingRank">The last place that stays in the competition; a line is drawn below it.</param>
    void ShowLines(List<LeagueRoundLine> lines, int lastQualifyingRank)
    {
        int cutIndex = lines.FindIndex(line => line.Place > lastQualifyingRank);
        int ownIndex = lines.FindIndex(static line => line.Player?.IsMyPlayer() == true);
        m_ScrollView.ChildClear();
        for (int i = 0; i < lines.Count; i++)
        {
            if (i == cutIndex)
                m_ScrollView.AddChild(m_ScrollView.m_CellTemplates[1], CTextData.GetTextFormat("LEAGUE_GO_ON_LINE", lastQualifyingRank));
            m_ScrollView.AddChild(m_ScrollView.m_CellTemplates[0], lines[i]);
        }
        m_ScrollView.ReLoadData(resetPosition: true);
        m_ScrollView.MoveIndex(ownIndex, lerp: false);
    }

    static List<LeagueRoundLine> GetPlaces(SingleLeagueGame game)
    {
        List<LeagueRoundLine> lines = [];
        foreach (SingleLeaguePlayer player in League.m_data.GetAllPlayerDataForLeaderBoard(game.game_index))
        {
            int place = player.GetRoundLastRank(game.game_index);
            lines.Add(new LeagueRoundLine(player, place, player.GetRoundRankPoint(game.game_index))
            {
                Score = player.GetRoundTotalScore(game.game_index), IsTied = lines.Count > 0 && lines[^1].Place == place,
            });
        }
        return lines;
    }

    /// <summary>Before the round has been played, shows only the prize for each place.</summary>
    static List<LeagueRoundLine> GetPrizes(SingleLeagueGame game) =>
        [.. Enumerable.Range(1, League.m_data.Phase.GetPlaceCount(game))
            .Select(place => new LeagueRoundLine(null, place, (int)League.GetRankPointAtGame(game, (uint)place)))];

    public void OnClickClose() => OnClose();
}

/// <param name="Player">Null for a place that nobody has reached yet.</param>
public sealed record LeagueRoundLine(SingleLeaguePlayer? Player, int Place, int Points)
{
    public int? Score { get; init; }

    /// <summary>Whether the previous line has the same place.</summary>
    public bool IsTied { get; init; }
}
