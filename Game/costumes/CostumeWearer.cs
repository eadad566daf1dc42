namespace Plumefrolic;

/// <summary>A golfer or a caddie in a fitting room: the available clothes, and the requests for buying and wearing them.</summary>
public abstract class CostumeWearer
{
    /// <summary>In the order that the server uses.</summary>
    public abstract IReadOnlyList<ITEM_TYPE> Parts { get; }

    /// <summary>The key of the piece that it wears according to the server; 0 for its own.</summary>
    public abstract ulong GetWornKey(int part);

    /// <summary>Its own piece, which it wears by default.</summary>
    public abstract ItemData GetOwnItem(int part);

    public ItemData GetWornItem(int part) =>
        GetWornKey(part) is var key && key == 0 ? GetOwnItem(part) : Inventory.GetHaveItem(key).itemInfo;

    /// <summary>All clothes for this part, owned or not.</summary>
    public abstract IEnumerable<ItemData> GetClothes(int part);

    /// <param name="playsAnimation">Whether it plays an animation to show the new piece.</param>
    public abstract void Show(int part, ItemData item, bool playsAnimation);

    /// <summary>Whether it belongs to the player's team. Others can be dressed for a look, but only whole sets are sold for them.</summary>
    public virtual bool IsOwned => true;

    public abstract SentRequest Buy(List<int> costumes);

    /// <param name="costumes">The server's numbers, one for each part; 0 leaves a part as it is.</param>
    public abstract SentRequest Release(long[] costumes);

    public abstract SentRequest Equip(long[] costumes);

    public int GetPart(ItemData item) => GetPart(item.type);

    /// <returns>-1 for items that aren't clothes for this wearer.</returns>
    public int GetPart(ITEM_TYPE type)
    {
        for (int part = 0; part < Parts.Count; part++)
            if (Parts[part] == type) return part;
        return -1;
    }
}
