namespace Plumefrolic;

/// <summary>What a round has brought.</summary>
public sealed record RoundRewards(IReadOnlyList<ITEM_INFO> Items)
{
    /// <summary>So many at the end of the list come from boxes on the course.</summary>
    public int FromBoxes { get; init; }

    public int TeamActivityPoint { get; init; }

    /// <summary>Null where there are no coins to win.</summary>
    public int? Coins { get; init; }

    public IReadOnlyList<GolferGrowth> Growth { get; init; } = [];
}
