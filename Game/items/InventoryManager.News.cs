namespace Q4;

/// <content>The badge that tells of new things in the bag.</content>
public sealed partial class InventoryManager
{
    /// <summary>The open screen hears of what was bought, put on or taken apart.</summary>
    public Action? OnChanged { get; set; }

    public bool IsInventoryNotification { get; private set; }

    /// <summary>A bag that can take no more gear is news, too.</summary>
    public void CheckInventoryNotification() => IsInventoryNotification =
        GetGearItemCount() >= ItemManager.Instance.GearSlotCount
            || First(item => item.is_new && item.itemInfo.IsInventoryType()) is not null;

    public void RemoveNewMarkItem(ulong serverIndex)
    {
        if (!haveItems.TryGetValue(serverIndex, out ServerItemData? item)) return;
        item.is_new = false;
        CheckInventoryNotification();
    }
}
