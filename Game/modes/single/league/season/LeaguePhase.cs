namespace Plumefrolic;

/// <summary>The regular season or its finals: the rounds, their players, and everybody's place after the player's results so far.</summary>
/// <param name="games">In playing order.</param>
public sealed class LeaguePhase(LeagueSimulator simulator, IReadOnlyList<SingleLeagueGame> games, List<SingleLeaguePlayer> players)
{
    readonly Dictionary<ushort, IReadOnlyList<ushort>> pairs = [];
    readonly Dictionary<ushort, List<SingleLeaguePlayer>> playersByRound = [];

    /// <summary>The players who were eliminated from the finals, and the round after which they left.</summary>
    readonly Dictionary<SingleLeaguePlayer, int> eliminationRounds = [];

    public IReadOnlyList<SingleLeagueGame> Games => games;

    /// <summary>Best place first; of equal players the one with the lower number.</summary>
    public List<SingleLeaguePlayer> Players => players;

    public SingleLeaguePlayer? MyPlayer => players.Find(static player => player.m_playerIndex == 0);

    /// <summary>Whether the player is out of the finals by the results so far.</summary>
    public bool IsPlayerEliminated => MyPlayer is { } ownPlayer && eliminationRounds.ContainsKey(ownPlayer);

    /// <summary>The round after which a player left the finals; null for players who are still in.</summary>
    public int? FindEliminationRound(SingleLeaguePlayer player) => eliminationRounds.TryGetValue(player, out int round) ? round : null;

    public int CupRounds { get; } = games.Count(static game => game.game_type == eSINGLE_GAME_TYPE.COMPETITION);

    /// <summary>Whether players leave the finals after this round. None do after the last.</summary>
    public bool IsEliminationRound(SingleLeagueGame game) => game.game_type == eSINGLE_GAME_TYPE.POST && game != games[^1];

    SingleLeaguePlayer Find(ushort index) => players.Find(player => player.m_playerIndex == index)!;

    /// <summary>
    /// The players in a round. In the finals, those who are still in. They are in the order before the round, so that a second try has the
    /// same opponents.
    /// </summary>
    public List<SingleLeaguePlayer> GetPlayers(ushort round) => playersByRound.GetValueOrDefault(round) ?? players;

    /// <summary>The pairs of a match round; empty for other rounds, and for rounds of the cup that haven't been reached.</summary>
    public List<(SingleLeaguePlayer First, SingleLeaguePlayer Second)> GetPairs(ushort round)
    {
        IReadOnlyList<ushort> order = pairs.GetValueOrDefault(round) ?? [];
        return [.. Enumerable.Range(0, order.Count / 2).Select(pair => (Find(order[2 * pair]), Find(order[2 * pair + 1])))];
    }

    /// <summary>Calculates all places again.</summary>
    public void Recalculate(IReadOnlyDictionary<ushort, SingleLeagueResult> results)
    {
        pairs.Clear();
        playersByRound.Clear();
        eliminationRounds.Clear();
        foreach (SingleLeaguePlayer player in players) player.ClearRounds();
        List<SingleLeaguePlayer> remainingPlayers = [.. players];
        IReadOnlyList<ushort>? cupPlayers = null;
        foreach (SingleLeagueGame game in games)
        {
            playersByRound[game.game_index] = [.. remainingPlayers.OrderBy(GetSortKey).ThenBy(static player => player.m_playerIndex)];
            SingleLeagueResult? ownResult = results.GetValueOrDefault(game.game_index) is { Tries: > 0 } result ? result : null;
            // who goes on isn't known yet, only how many
            if (ownResult is null && IsEliminationRound(game)) remainingPlayers = [.. playersByRound[game.game_index].Take(game.cut_off)];
            if (ownResult is not null && game.IsStrokePlay)
            {
                RankByStrokes(game, player => player.m_playerIndex == 0 ? ownResult.Score
                    : simulator.GetCard(game, player.m_playerIndex).Sum(static hole => hole));
                if (IsEliminationRound(game)) remainingPlayers = Eliminate(remainingPlayers, game);
            }
            if (!game.IsMatchPlay) continue;
            bool isCup = game.game_type == eSINGLE_GAME_TYPE.COMPETITION;
            pairs[game.game_index] = !isCup ? simulator.DrawPairs(game, players.Count, game.pvp_member_index)
                : cupPlayers ?? simulator.DrawPairs(game, Math.Min(1 << CupRounds, players.Count), opponent: 0);
            ushort[] winners = ownResult is null ? [] : DecideMatches(game, ownResult);
            if (isCup) cupPlayers = winners;
        }
        players.Sort((a, b) => (GetSortKey(a), a.m_playerIndex).CompareTo((GetSortKey(b), b.m_playerIndex)));
        AssignRanks(players, GetSortKey, static (player, rank) => player.m_totalRankByPoint = rank);
    }

    /// <returns>The players who reach the next round.</returns>
    List<SingleLeaguePlayer> Eliminate(List<SingleLeaguePlayer> remainingPlayers, SingleLeagueGame game)
    {
        foreach (SingleLeaguePlayer player in remainingPlayers)
            if (player.GetRoundLastRank(game.game_index) > game.cut_off) eliminationRounds[player] = game.game_index;
        return remainingPlayers.FindAll(player => !eliminationRounds.ContainsKey(player));
    }

    /// <summary>Players who are still in rank before those who are out, whatever their points.</summary>
    (int Out, int Points) GetSortKey(SingleLeaguePlayer player) =>
        (-eliminationRounds.GetValueOrDefault(player, int.MaxValue), -player.TotalRankPoint);

    /// <summary>Updates the places in a round from the strokes played so far.</summary>
    public void RankByStrokes(SingleLeagueGame game, Func<SingleLeaguePlayer, int> score)
    {
        List<(SingleLeaguePlayer Player, int Score)> cards = [.. GetPlayers(game.game_index).Select(player => (player, score(player)))];
        cards.Sort(static (a, b) => (a.Score, a.Player.m_playerIndex).CompareTo((b.Score, b.Player.m_playerIndex)));
        int last = GetPlaceCount(game);
        AssignRanks(cards, static card => card.Score, (card, rank) => SetResult(game, card.Player, card.Score, (byte)Math.Min(rank, last)));
    }

    /// <summary>
    /// The number of places in a round. If several players tied for the last qualifying place, there are more players than places, and the
    /// last ones share the last place.
    /// </summary>
    public int GetPlaceCount(SingleLeagueGame game)
    {
        int players = GetPlayers(game.game_index).Count;
        return games.FirstOrDefault(other => other.game_index == game.game_index - 1) is { } previousGame
            && IsEliminationRound(previousGame)
            ? Math.Min(players, previousGame.cut_off) : players;
    }

    /// <summary>The rivals' matches are decided by their drawn scores, and the player's own by its result on the course.</summary>
    /// <returns>The numbers of the winners.</returns>
    public ushort[] DecideMatches(SingleLeagueGame game, SingleLeagueResult ownResult) => [.. GetPairs(game.game_index).Select(pair =>
    {
        bool isWonByFirst = pair.First.m_playerIndex == 0 ? ownResult.Rank == 1
            : pair.Second.m_playerIndex == 0 ? ownResult.Rank != 1
            : IsWonByFirst(game, pair);
        SetResult(game, pair.First, 0, (byte)(isWonByFirst ? 1 : 2));
        SetResult(game, pair.Second, 0, (byte)(isWonByFirst ? 2 : 1));
        return (isWonByFirst ? pair.First : pair.Second).m_playerIndex;
    })];

    /// <summary>More holes win; if they are equal, the lower number does.</summary>
    bool IsWonByFirst(SingleLeagueGame game, (SingleLeaguePlayer First, SingleLeaguePlayer Second) pair)
    {
        sbyte[] firstCard = simulator.GetCard(game, pair.First.m_playerIndex);
        sbyte[] secondCard = simulator.GetCard(game, pair.Second.m_playerIndex);
        int lead = firstCard.Zip(secondCard).Sum(static hole => Math.Sign(hole.Second - hole.First));
        return lead > 0 || lead == 0 && pair.First.m_playerIndex < pair.Second.m_playerIndex;
    }

    static void SetResult(SingleLeagueGame game, SingleLeaguePlayer player, int score, byte rank) =>
        player.SetRoundData(game.game_index, new SingleLeagueRoundData(score, rank,
            (int)League.GetRankPointAtGame(game, rank)));

    /// <summary>Equal players share a rank, and the next rank follows after all of them.</summary>
    static void AssignRanks<T, TValue>(List<T> sorted, Func<T, TValue> value, Action<T, byte> setRank) where TValue : IEquatable<TValue>
    {
        byte rank = 1;
        for (int i = 0; i < sorted.Count; i++)
        {
            if (i > 0 && !value(sorted[i]).Equals(value(sorted[i - 1]))) rank = (byte)(i + 1);
            setRank(sorted[i], rank);
        }
    }
}
