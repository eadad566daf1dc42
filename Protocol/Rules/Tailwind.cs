namespace NetMessage;

/// <summary>The cost of the active boosters per hole. Shared by game and server.</summary>
public readonly record struct Tailwind(int CostPerHole)
{
    public int CostFor(int holes) => CostPerHole * holes;

    /// <summary>Whether the boosters last for a round. Either all of them are used, or none.</summary>
    /// <param name="holes">The number of holes in the whole round, even if it could end early.</param>
    public bool Lasts(int holes, int owned) => CostFor(holes) is > 0 and var cost && cost <= owned;
}
