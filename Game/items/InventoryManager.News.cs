namespace Q4;

/// <content>The badge that tells of new things in the bag.</content>
public sealed partial class InventoryManager
{
    /// <summary>The open screen hears of what was bought, put on or taken apart.</summary>
    public Action? OnChanged { get; set; }

    public bool IsInventoryNotification { get; private set; }

    public bool IsFullGearInventory() => GetGearItemCount() >= ItemManager.Instance.GearSlotCount;

    /// <summary>Tells the player to make room, and leads there.</summary>
    public static void ShowInventoryFullMessage() => UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("FULL_INVENTORY"),
        CTextData.GetText("GO_GEAR"), static () => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.GEAR));

    /// <summary>A bag that can take no more gear is news, too.</summary>
    public void CheckInventoryNotification() => IsInventoryNotification =
        IsFullGearInventory()
            || First(item => item.is_new && item.itemInfo.IsInventoryType()) is not null;

    public void RemoveNewMarkItem(ulong serverIndex)
    {
        if (!haveItems.TryGetValue(serverIndex, out ServerItemData? item)) return;
        item.is_new = false;
        CheckInventoryNotification();
    }
}
