namespace Plumefrolic;

/// <summary>The rewards of a round.</summary>
public sealed record RoundRewards(IReadOnlyList<ITEM_INFO> Items)
{
    /// <summary>The number of items at the end of the list that come from boxes on the course.</summary>
    public int BoxItemCount { get; init; }

    /// <summary>The reason for the other items, to distinguish several amounts of gold.</summary>
    public string Reason { get; init; } = "";

    /// <summary>Whether the player has already received the money.</summary>
    public bool IsPaid { get; init; }

    /// <summary>Returns by how much the amount of an item is multiplied today; 0 for a normal day.</summary>
    public Func<ITEM_INFO, float>? EventMultiply { get; init; }

    public int TeamActivityPoint { get; init; }

    /// <summary>Null if the round gives no coins.</summary>
    public int? Coins { get; init; }

    public IReadOnlyList<GolferGrowth> Growth { get; init; } = [];
}
