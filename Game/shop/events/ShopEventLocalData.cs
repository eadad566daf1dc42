namespace Q4;

/// <summary>What the player has seen of the board of events, and whether it may open by itself.</summary>
public sealed class ShopEventLocalData
{
    /// <summary>The day on which the player wants to see no more of it.</summary>
    public DateTime? NotToday { get; set; }

    /// <summary>When each tab was last seen.</summary>
    public Dictionary<int, DateTime> CheckTickers { get; set; } = [];
}
