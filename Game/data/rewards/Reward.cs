namespace Plumefrolic;

/// <summary>An item and its count.</summary>
public readonly record struct Reward(eITEM_TYPE mType, int mIndex, int mCount)
{
    public Reward(ITEM_INFO item) : this((eITEM_TYPE)item.itemType, item.itemId, item.itemCount) { }
}
