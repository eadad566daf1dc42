namespace NetMessage;

/// <summary>The strength that a hole of each par costs.</summary>
public sealed record TeamHoleCosts(int Par3, int Par4, int Par5)
{
    public static readonly TeamHoleCosts None = new(0, 0, 0);

    public int For(int par) => par switch { 3 => Par3, 4 => Par4, 5 => Par5, _ => 0 };
}

/// <summary>
/// Assigns golfers to the holes of a team match. Each hole costs strength, longer ones more, and each golfer's strength is limited.
/// </summary>
public sealed class TeamLineup
{
    const int MaxPar = 5, MinPar = 3;

    readonly int[] pars;
    readonly int[] costs;
    readonly Dictionary<eCHAR_TYPE, int> strength;
    readonly eCHAR_TYPE[] deck;

    /// <param name="golfers">The available golfers with their strength.</param>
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

    /// <summary>NONE for holes without a golfer.</summary>
    public IReadOnlyList<eCHAR_TYPE> Deck => deck;

    public IReadOnlyCollection<eCHAR_TYPE> Team => [.. deck.Where(static golfer => golfer != eCHAR_TYPE.NONE).Distinct()];

    public bool IsFull => !deck.Contains(eCHAR_TYPE.NONE);

    /// <summary>A golfer's remaining strength.</summary>
    public int GetStrength(eCHAR_TYPE golfer) => strength.GetValueOrDefault(golfer);

    /// <summary>Assigns a golfer to the next free hole. False if there is none, or the golfer has too little strength.</summary>
    public bool Deploy(eCHAR_TYPE golfer)
    {
        int hole = Array.IndexOf(deck, eCHAR_TYPE.NONE);
        return hole < 0 || Place(hole, golfer);
    }

    bool Place(int hole, eCHAR_TYPE golfer)
    {
        if (GetStrength(golfer) < costs[hole] || !strength.ContainsKey(golfer)) return false;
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

    /// <summary>Assigns each free hole of a par to the first golfer in the list who has enough strength.</summary>
    public void Fill(int par, IReadOnlyList<eCHAR_TYPE> candidates)
    {
        for (int hole = 0; hole < deck.Length; hole++)
            if (pars[hole] == par && deck[hole] == eCHAR_TYPE.NONE) _ = candidates.Any(golfer => Place(hole, golfer));
    }

    /// <summary>
    /// Fills the deck of a defending team as its player has defined: the holes of each par go to the first of the three golfers who has
    /// enough strength.
    /// </summary>
    /// <param name="defence">The golfers for par 5, par 4 and par 3. If none are defined, the others play in random order.</param>
    /// <param name="others">The golfers who fill the remaining holes. If nobody has enough strength, they play anyway.</param>
    public void FillForDefence(IReadOnlyList<eCHAR_TYPE> defence, IReadOnlyList<eCHAR_TYPE> others)
    {
        bool isDefined = defence.Any(static golfer => golfer != eCHAR_TYPE.NONE);
        foreach ((int index, eCHAR_TYPE[] golfers) in defence.Chunk(TeamDeck.Size).Index()) Fill(MaxPar - index, golfers);
        for (int par = MaxPar; par >= MinPar; par--) Fill(par, isDefined ? others : [.. others.Shuffle()]);
        if (others.Count == 0) return;
        for (int hole = 0; hole < deck.Length; hole++)
            if (deck[hole] == eCHAR_TYPE.NONE) deck[hole] = others[hole % others.Count];
    }
}
