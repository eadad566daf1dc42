namespace Q4;

/// <content>What is new, and the badges that tell of it.</content>
public sealed partial class InventoryManager
{
    bool? hasNews;

    /// <summary>A bag that can take no more gear is news, too.</summary>
    public bool IsInventoryNotification =>
        hasNews ??= IsFullGearInventory() || First(item => item.is_new && item.itemInfo.IsInventoryType()) is not null;

    /// <summary>Things have come, gone or become others. Whoever asks next finds out what that means.</summary>
    public void CheckInventoryNotification()
    {
        hasNews = null;
        Changes.Mark();
    }

    /// <summary>New clothes, for the screens that show them first.</summary>
    public IEnumerable<ItemData> NewCostumeList =>
        haveItems.Values.Where(static item => item.is_new && item.itemInfo.IsCostume()).Select(static item => item.itemInfo);

    public void RemoveNewMarkItem(ulong serverIndex)
    {
        if (haveItems.TryGetValue(serverIndex, out ServerItemData? item)) SetOld(item);
    }

    /// <summary>All that the bag shows on one shelf has been seen.</summary>
    public void ClearNewMark(ITEM_TYPE itemType) => ClearNewMark(item => item.type == itemType);

    /// <summary>Cards are looked at one by one.</summary>
    public void ClearNewMark() => ClearNewMark(static item => item.IsGear() || item.IsInventorySpendType());

    void ClearNewMark(Func<ItemData, bool> seen)
    {
        foreach (ServerItemData item in haveItems.Values)
            if (item.is_new && seen(item.itemInfo)) SetOld(item);
    }

    void SetOld(ServerItemData item)
    {
        item.is_new = false;
        hasNews = null;
        if (item.itemInfo.IsCharacterCostume()) TellOfCostumes(item.itemInfo);
    }

    /// <summary>Each golfer's wardrobe has a badge for each part.</summary>
    void TellOfCostumes(ItemData costume) => TickerModel.Instance.SetNode($"{costume.characterlimit}_{costume.type switch
    {
        ITEM_TYPE.HAIR => FASHIONTYPE.FT_HAIR,
        ITEM_TYPE.FACE => FASHIONTYPE.FT_GLASS,
        ITEM_TYPE.BAG => FASHIONTYPE.FT_BACK,
        _ => FASHIONTYPE.FT_BODY,
    }}", First(item => item.is_new && item.itemInfo.type == costume.type && item.itemInfo.characterlimit == costume.characterlimit) is not null);
}
