namespace Plumefrolic;

/// <summary>Something to wear, as the bag and the shop show it.</summary>
/// <param name="Stats">In tenths of a point.</param>
/// <param name="Owned">Null for what the player doesn't have.</param>
/// <param name="Price">In gold; 0 for what isn't for sale.</param>
public sealed record ShelfItem(ItemData Item, int[] Stats, ServerItemData? Owned, int Price = 0)
{
    /// <summary>The player has one like it: that counts for things of which one is chosen.</summary>
    public bool IsKnown { get; init; }

    /// <summary>Where equal clothes are given away: how many the player has. 0 for no word of it.</summary>
    public int Copies { get; init; }

    public int Rank => Owned?.rank ?? (int)Item.rank;

    /// <summary>The golfer that wears it, or NONE.</summary>
    public eCHAR_TYPE Wearer => (eCHAR_TYPE)(Owned?.equip_char_slot ?? ServerItemData.NOBODY);
}
