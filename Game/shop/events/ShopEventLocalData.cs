namespace Q4;

/// <summary>What the player has seen on the events board, and whether it may open by itself.</summary>
public sealed class ShopEventLocalData
{
    /// <summary>The day for which the player has hidden the board.</summary>
    public DateTime? NotToday { get; set; }

    /// <summary>When each tab was last seen.</summary>
    public Dictionary<int, DateTime> CheckTickers { get; set; } = [];
}
