namespace Plumefrolic;

/// <summary>An entry of a list of clothes.</summary>
/// <param name="Owned">Null for what the player doesn't have.</param>
public sealed record UI_EquipCostumeData(ItemData Item, ServerItemData? Owned)
{
    public int Rank => Owned?.rank ?? (int)Item.rank;

    public int Count => Owned?.Count ?? 0;

    public bool IsFree => Item.IsTakeOffItem();
}
