namespace Plumefrolic;

/// <summary>What a round has brought.</summary>
public sealed record RoundRewards(IReadOnlyList<ITEM_INFO> Items)
{
    /// <summary>So many at the end of the list come from boxes on the course.</summary>
    public int FromBoxes { get; init; }

    /// <summary>What the others are for, where a round pays for several things: gold for each stands side by side.</summary>
    public string Reason { get; init; } = "";

    /// <summary>The purse has the money already.</summary>
    public bool IsPaid { get; init; }

    /// <summary>By how much there is more of an item today; 0 for an ordinary day.</summary>
    public Func<ITEM_INFO, float>? EventMultiply { get; init; }

    public int TeamActivityPoint { get; init; }

    /// <summary>Null where there are no coins to win.</summary>
    public int? Coins { get; init; }

    public IReadOnlyList<GolferGrowth> Growth { get; init; } = [];
}
