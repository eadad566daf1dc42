namespace Plumefrolic;

/// <summary>A golfer or a caddie that is dressed in a fitting room: what there is for it, and how it gets it.</summary>
public abstract class Dresser
{
    /// <summary>In the order in which the server lists them.</summary>
    public abstract IReadOnlyList<ITEM_TYPE> Parts { get; }

    /// <summary>What the server has it wear; 0 for its own.</summary>
    public abstract ulong Worn(int part);

    /// <summary>What it wears when it is given nothing.</summary>
    public abstract ItemData Own(int part);

    public ItemData WornItem(int part) => Worn(part) is var key && key == 0 ? Own(part) : Bag.GetHaveItem(key).itemInfo;

    /// <summary>All that there is to put on.</summary>
    public abstract IEnumerable<ItemData> GetClothes(int part);

    /// <param name="plays">Lets it show off what is new.</param>
    public abstract void Show(int part, ItemData item, bool plays);

    /// <summary>Whether it belongs to the player's team. Others can be dressed for a look, but nothing is bought for them.</summary>
    public virtual bool IsOwned => true;

    public abstract SentRequest Buy(List<int> costumes);

    /// <param name="costumes">The server's numbers, one for each part; 0 leaves a part as it is.</param>
    public abstract SentRequest Release(long[] costumes);

    public abstract SentRequest Equip(long[] costumes);

    public int PartOf(ItemData item) => PartOf(item.type);

    /// <returns>-1 for what isn't worn, or not by such a wearer.</returns>
    public int PartOf(ITEM_TYPE type)
    {
        for (int part = 0; part < Parts.Count; part++)
            if (Parts[part] == type) return part;
        return -1;
    }
}
