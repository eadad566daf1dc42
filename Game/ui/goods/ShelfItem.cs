namespace Plumefrolic;

/// <summary>A wearable item in the bag or the shop.</summary>
/// <param name="Stats">In tenths of a point.</param>
/// <param name="Owned">Null if the player doesn't own the item.</param>
/// <param name="Price">In gold; 0 for what isn't for sale.</param>
public sealed record ShelfItem(ItemData Item, int[] Stats, ServerItemData? Owned, int Price = 0)
{
    /// <summary>Whether the player owns one like it. Set for items of which one can be chosen.</summary>
    public bool IsDuplicate { get; init; }

    /// <summary>The number of equal costumes that the player has, in lists where they are used up. 0 to hide the number.</summary>
    public int Copies { get; init; }

    public int Rank => Owned?.rank ?? (int)Item.rank;

    /// <summary>The golfer that wears it, or NONE.</summary>
    public eCHAR_TYPE Wearer => (eCHAR_TYPE)(Owned?.equip_char_slot ?? ServerItemData.NOBODY);
}
