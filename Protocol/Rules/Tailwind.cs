namespace NetMessage;

/// <summary>The cost of the active boosters per hole. Shared by game and server.</summary>
public readonly record struct Tailwind(int CostPerHole)
{
    public int GetCost(int holes) => CostPerHole * holes;

    /// <summary>Whether the boosters last for a round. Either all of them are used, or none.</summary>
    /// <param name="holeCount">The number of holes in the whole round, even if it could end early.</param>
    public bool IsEnoughFor(int holeCount, int owned) => GetCost(holeCount) is > 0 and var cost && cost <= owned;
}
