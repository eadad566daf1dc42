namespace NetMessage;

/// <summary>How much strength a hole of each par costs.</summary>
public sealed record TeamHoleCosts(int Par3, int Par4, int Par5)
{
    public static readonly TeamHoleCosts None = new(0, 0, 0);

    public int For(int par) => par switch { 3 => Par3, 4 => Par4, 5 => Par5, _ => 0 };
}

/// <summary>
/// Who plays which hole of a team match. Each hole costs strength, the longer ones more, and no golfer has more than its own.
/// </summary>
public sealed class TeamLineup
{
    const int LongestPar = 5, ShortestPar = 3;

    readonly int[] pars;
    readonly int[] costs;
    readonly Dictionary<eCHAR_TYPE, int> strength;
    readonly eCHAR_TYPE[] deck;

    /// <param name="golfers">Who can play, with what strength.</param>
    public TeamLineup(IEnumerable<int> holePars, TeamHoleCosts holeCosts, IEnumerable<KeyValuePair<eCHAR_TYPE, int>> golfers)
    {
        pars = [.. holePars];
        costs = [.. pars.Select(holeCosts.For)];
        strength = new Dictionary<eCHAR_TYPE, int>(golfers);
        deck = new eCHAR_TYPE[pars.Length];
        Array.Fill(deck, eCHAR_TYPE.NONE);
    }

    public IReadOnlyList<int> Pars => pars;

    public IReadOnlyList<int> Costs => costs;

    /// <summary>NONE where nobody plays yet.</summary>
    public IReadOnlyList<eCHAR_TYPE> Deck => deck;

    public IReadOnlyCollection<eCHAR_TYPE> Team => [.. deck.Where(static golfer => golfer != eCHAR_TYPE.NONE).Distinct()];

    public bool IsFull => !deck.Contains(eCHAR_TYPE.NONE);

    /// <summary>What is left of a golfer's strength.</summary>
    public int StrengthOf(eCHAR_TYPE golfer) => strength.GetValueOrDefault(golfer);

    /// <summary>Gives a golfer the next free hole. False if it is too tired for that.</summary>
    public bool Deploy(eCHAR_TYPE golfer)
    {
        int hole = Array.IndexOf(deck, eCHAR_TYPE.NONE);
        return hole < 0 || Place(hole, golfer);
    }

    bool Place(int hole, eCHAR_TYPE golfer)
    {
        if (StrengthOf(golfer) < costs[hole] || !strength.ContainsKey(golfer)) return false;
        strength[golfer] -= costs[hole];
        deck[hole] = golfer;
        return true;
    }

    public void Remove(int hole)
    {
        if (deck[hole] == eCHAR_TYPE.NONE) return;
        strength[deck[hole]] += costs[hole];
        deck[hole] = eCHAR_TYPE.NONE;
    }

    public void Clear()
    {
        for (int hole = 0; hole < deck.Length; hole++) Remove(hole);
    }

    /// <summary>Gives the free holes of a par to the first who still can, in an order.</summary>
    public void Fill(int par, IReadOnlyList<eCHAR_TYPE> order)
    {
        for (int hole = 0; hole < deck.Length; hole++)
            if (pars[hole] == par && deck[hole] == eCHAR_TYPE.NONE) _ = order.Any(golfer => Place(hole, golfer));
    }

    /// <summary>
    /// Lets a team defend as its player has set it: the holes of each par go to the first of its three golfers who still can.
    /// </summary>
    /// <param name="defence">Those of par 5, par 4 and par 3. If nobody is set, anybody may play.</param>
    /// <param name="others">Who steps in where nobody was set, or all are too tired. Nobody stays away for being tired if all are.</param>
    public void Defend(IReadOnlyList<eCHAR_TYPE> defence, IReadOnlyList<eCHAR_TYPE> others)
    {
        bool isSet = defence.Any(static golfer => golfer != eCHAR_TYPE.NONE);
        foreach ((int kind, eCHAR_TYPE[] places) in defence.Chunk(TeamDeck.Size).Index()) Fill(LongestPar - kind, places);
        for (int par = LongestPar; par >= ShortestPar; par--) Fill(par, isSet ? others : [.. others.Shuffle()]);
        if (others.Count == 0) return;
        for (int hole = 0; hole < deck.Length; hole++)
            if (deck[hole] == eCHAR_TYPE.NONE) deck[hole] = others[hole % others.Count];
    }
}
