namespace NetMessage;

/// <summary>What the boosters that are on use up with each hole. Game and server reckon alike.</summary>
public readonly record struct Tailwind(int PerHole)
{
    public int For(int holes) => PerHole * holes;

    /// <summary>All that are on blow together, or none.</summary>
    /// <param name="holes">Of a whole round: one that is won early takes less, but must have been able to go on.</param>
    public bool Lasts(int holes, int owned) => For(holes) is > 0 and var need && need <= owned;
}
