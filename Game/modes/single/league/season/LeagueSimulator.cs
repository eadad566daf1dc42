namespace Plumefrolic;

/// <summary>
/// The random draws of a season. Rivals don't really play: their results and pairings are drawn from the season's number, so they are
/// always the same.
/// </summary>
/// <param name="stageSeed">Chooses the courses.</param>
public sealed class LeagueSimulator(int season, byte stageSeed, RivalScoring scoring = RivalScoring.ALBATROSS)
{
    const sbyte Eagle = -2;

    const int RoundsPerForm = 2;

    /// <summary>A rival in good or bad form plays like the one two places away.</summary>
    const int PlacesPerForm = 2;

    /// <summary>The first table rows for seasons in which the rivals' form changes.</summary>
    const int FirstFormRow = 100;

    readonly Dictionary<(uint, ushort, ushort), sbyte[]> cards = [];

    RandomSource CreateRandom(SingleLeagueGame game, int player) =>
        new((ulong)season * 0x1_0000_0000 + game.game_gruop * 0x1_0000 + game.game_index * 0x100u + (uint)player);

    ushort GetStrengthRow(SingleLeagueGame game, ushort player) =>
        scoring == RivalScoring.FORM ? (ushort)(FirstFormRow + Math.Max(player - PlacesPerForm * GetForm(game, player), 0)) : player;

    /// <summary>A rival's form, which changes every few rounds: 1 is better than usual, -1 is worse.</summary>
    int GetForm(SingleLeagueGame game, ushort player) =>
        new RandomSource((ulong)season * 0x1_0000 + player * 0x100u + (uint)(game.game_index - 1) / RoundsPerForm).Range(-1, 2);

    /// <summary>A rival's score on each hole, relative to par. Par where the tables have no data.</summary>
    public sbyte[] GetCard(SingleLeagueGame game, ushort player)
    {
        if (cards.TryGetValue((game.game_gruop, game.game_index, player), out sbyte[]? cachedCard)) return cachedCard;
        uint stage = game.GetStageIndex(stageSeed);
        byte holes = CStageData.Instance.GetStage(stage)?.HoleCount ?? 0;
        sbyte[] card = AiOpponents.GetSingleLeagueAIRandomScores(stage, GetStrengthRow(game, player), holes,
            CreateRandom(game, player))
            ?? new sbyte[holes];
        if (scoring != RivalScoring.ALBATROSS) card = [.. card.Select(static score => Math.Max(score, Eagle))];
        return cards[(game.game_gruop, game.game_index, player)] = card;
    }

    /// <summary>The players' numbers, ordered so that opponents are next to each other. This player comes first.</summary>
    /// <param name="opponent">The player's opponent; 0 for a random one.</param>
    public ushort[] DrawPairs(SingleLeagueGame game, int players, ushort opponent)
    {
        ushort[] order = [.. Enumerable.Range(0, players).Select(static index => (ushort)index)];
        int fixedCount = 1;
        if (opponent > 0 && opponent < players) (order[1], order[opponent], fixedCount) = (order[opponent], order[1], 2);
        RandomSource random = CreateRandom(game, 0);
        for (int i = order.Length - 1; i > fixedCount; i--)
        {
            int other = random.Range(fixedCount, i + 1);
            (order[i], order[other]) = (order[other], order[i]);
        }
        return order;
    }
}
