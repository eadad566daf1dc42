namespace Plumefrolic;

/// <summary>The regular season or its finals: the rounds, their players, and everybody's place after the player's results so far.</summary>
/// <param name="games">In playing order.</param>
public sealed class LeaguePhase(LeagueSimulator simulator, IReadOnlyList<SingleLeagueGame> games, List<SingleLeaguePlayer> players)
{
    readonly Dictionary<ushort, IReadOnlyList<ushort>> pairs = [];
    readonly Dictionary<ushort, List<SingleLeaguePlayer>> fields = [];

    /// <summary>The players who were eliminated from the finals, and the round after which they left.</summary>
    readonly Dictionary<SingleLeaguePlayer, int> outs = [];

    public IReadOnlyList<SingleLeagueGame> Games => games;

    /// <summary>Best place first; of equal players the one with the lower number.</summary>
    public List<SingleLeaguePlayer> Players => players;

    public SingleLeaguePlayer? Own => players.Find(static player => player.m_playerIndex == 0);

    /// <summary>Whether the player is out of the finals by the results so far.</summary>
    public bool IsPlayerEliminated => Own is { } own && outs.ContainsKey(own);

    /// <summary>The round after which a player left the finals; null for players who are still in.</summary>
    public int? LastRoundOf(SingleLeaguePlayer player) => outs.TryGetValue(player, out int round) ? round : null;

    public int CupRounds { get; } = games.Count(static game => game.game_type == eSINGLE_GAME_TYPE.COMPETITION);

    /// <summary>Whether players leave the finals after this round. None do after the last.</summary>
    public bool IsEliminationRound(SingleLeagueGame game) => game.game_type == eSINGLE_GAME_TYPE.POST && game != games[^1];

    SingleLeaguePlayer Find(ushort index) => players.Find(player => player.m_playerIndex == index)!;

    /// <summary>
    /// The players in a round. In the finals, those who are still in. They are in the order before the round, so that a second try has the
    /// same opponents.
    /// </summary>
    public List<SingleLeaguePlayer> PlayersOf(ushort round) => fields.GetValueOrDefault(round) ?? players;

    /// <summary>The pairs of a match round; empty for other rounds, and for rounds of the cup that haven't been reached.</summary>
    public List<(SingleLeaguePlayer First, SingleLeaguePlayer Second)> PairsOf(ushort round)
    {
        IReadOnlyList<ushort> order = pairs.GetValueOrDefault(round) ?? [];
        return [.. Enumerable.Range(0, order.Count / 2).Select(pair => (Find(order[2 * pair]), Find(order[2 * pair + 1])))];
    }

    /// <summary>Calculates all places again.</summary>
    public void Count(IReadOnlyDictionary<ushort, SingleLeagueResult> results)
    {
        pairs.Clear();
        fields.Clear();
        outs.Clear();
        foreach (SingleLeaguePlayer player in players) player.ClearRounds();
        List<SingleLeaguePlayer> field = [.. players];
        IReadOnlyList<ushort>? cup = null;
        foreach (SingleLeagueGame game in games)
        {
            fields[game.game_index] = [.. field.OrderBy(Standing).ThenBy(static player => player.m_playerIndex)];
            SingleLeagueResult? own = results.GetValueOrDefault(game.game_index) is { Tries: > 0 } played ? played : null;
            // who goes on isn't known yet, only how many
            if (own is null && IsEliminationRound(game)) field = [.. fields[game.game_index].Take(game.cut_off)];
            if (own is not null && game.IsStrokePlay)
            {
                CountStrokes(game, player => player.m_playerIndex == 0 ? own.Score
                    : simulator.CardOf(game, player.m_playerIndex).Sum(static hole => hole));
                if (IsEliminationRound(game)) field = Eliminate(field, game);
            }
            if (!game.IsMatchPlay) continue;
            bool isCup = game.game_type == eSINGLE_GAME_TYPE.COMPETITION;
            pairs[game.game_index] = !isCup ? simulator.Pair(game, players.Count, game.pvp_member_index)
                : cup ?? simulator.Pair(game, Math.Min(1 << CupRounds, players.Count), opponent: 0);
            ushort[] winners = own is null ? [] : CountMatches(game, own);
            if (isCup) cup = winners;
        }
        players.Sort((a, b) => (Standing(a), a.m_playerIndex).CompareTo((Standing(b), b.m_playerIndex)));
        Rank(players, Standing, static (player, rank) => player.m_totalRankByPoint = rank);
    }

    /// <returns>The players who reach the next round.</returns>
    List<SingleLeaguePlayer> Eliminate(List<SingleLeaguePlayer> field, SingleLeagueGame game)
    {
        foreach (SingleLeaguePlayer player in field)
            if (player.GetRoundLastRank(game.game_index) > game.cut_off) outs[player] = game.game_index;
        return field.FindAll(player => !outs.ContainsKey(player));
    }

    /// <summary>Players who are still in rank before those who are out, whatever their points.</summary>
    (int Out, int Points) Standing(SingleLeaguePlayer player) =>
        (-outs.GetValueOrDefault(player, int.MaxValue), -player.TotalRankPoint);

    /// <summary>Updates the places in a round from the strokes played so far.</summary>
    public void CountStrokes(SingleLeagueGame game, Func<SingleLeaguePlayer, int> score)
    {
        List<(SingleLeaguePlayer Player, int Score)> cards = [.. PlayersOf(game.game_index).Select(player => (player, score(player)))];
        cards.Sort(static (a, b) => (a.Score, a.Player.m_playerIndex).CompareTo((b.Score, b.Player.m_playerIndex)));
        int last = PlacesIn(game);
        Rank(cards, static card => card.Score, (card, rank) => Set(game, card.Player, card.Score, (byte)Math.Min(rank, last)));
    }

    /// <summary>
    /// The number of places in a round. If several players tied for the last qualifying place, there are more players than places, and the
    /// last ones share the last place.
    /// </summary>
    public int PlacesIn(SingleLeagueGame game)
    {
        int players = PlayersOf(game.game_index).Count;
        return games.FirstOrDefault(other => other.game_index == game.game_index - 1) is { } before && IsEliminationRound(before)
            ? Math.Min(players, before.cut_off) : players;
    }

    /// <summary>The rivals' matches are decided by their drawn scores, and the player's own by its result on the course.</summary>
    /// <returns>The numbers of the winners.</returns>
    public ushort[] CountMatches(SingleLeagueGame game, SingleLeagueResult own) => [.. PairsOf(game.game_index).Select(pair =>
    {
        bool first = pair.First.m_playerIndex == 0 ? own.Rank == 1
            : pair.Second.m_playerIndex == 0 ? own.Rank != 1
            : Wins(game, pair);
        Set(game, pair.First, 0, (byte)(first ? 1 : 2));
        Set(game, pair.Second, 0, (byte)(first ? 2 : 1));
        return (first ? pair.First : pair.Second).m_playerIndex;
    })];

    /// <summary>More holes win; if they are equal, the lower number does.</summary>
    bool Wins(SingleLeagueGame game, (SingleLeaguePlayer First, SingleLeaguePlayer Second) pair)
    {
        sbyte[] mine = simulator.CardOf(game, pair.First.m_playerIndex);
        sbyte[] theirs = simulator.CardOf(game, pair.Second.m_playerIndex);
        int lead = mine.Zip(theirs).Sum(static hole => Math.Sign(hole.Second - hole.First));
        return lead > 0 || lead == 0 && pair.First.m_playerIndex < pair.Second.m_playerIndex;
    }

    static void Set(SingleLeagueGame game, SingleLeaguePlayer player, int score, byte rank) =>
        player.SetRoundData(game.game_index, new SingleLeagueRoundData(score, rank,
            (int)League.GetRankPointAtGame(game, rank)));

    /// <summary>Equal players share a rank, and the next rank follows after all of them.</summary>
    static void Rank<T, TValue>(List<T> sorted, Func<T, TValue> value, Action<T, byte> set) where TValue : IEquatable<TValue>
    {
        byte rank = 1;
        for (int i = 0; i < sorted.Count; i++)
        {
            if (i > 0 && !value(sorted[i]).Equals(value(sorted[i - 1]))) rank = (byte)(i + 1);
            set(sorted[i], rank);
        }
    }
}
