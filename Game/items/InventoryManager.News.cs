namespace Q4;

/// <content>What is new, and the badges that tell of it.</content>
public sealed partial class InventoryManager
{
    /// <summary>Null until the next query.</summary>
    ItemData[]? newItems;

    static readonly (string BadgeKey, ITEM_TYPE Type)[] InventoryTabs =
    [
        ("Inventory_Wood_Tab", ITEM_TYPE.WOOD), ("Inventory_Iron_Tab", ITEM_TYPE.IRON), ("Inventory_Wedge_Tab", ITEM_TYPE.WEDGE),
        ("Inventory_Putter_Tab", ITEM_TYPE.PUTTER), ("Inventory_Cover_Tab", ITEM_TYPE.CLUB_COVER),
        ("Inventory_Bag_Tab", ITEM_TYPE.CLUB_BAG),
        ("Inventory_Ball_Tab", ITEM_TYPE.GOLF_BALL), ("Inventory_Card_Tab", ITEM_TYPE.SKILL_CARD),
    ];

    /// <summary>Each shelf of the bag has a badge.</summary>
    public static IEnumerable<(string Key, Func<bool> HasNews)> NewsChecks =>
    [
        ("Gear", static () => Inventory.IsInventoryNotification),
        ("Inventory_Club_Tab", static () => Inventory.HasNew(static item => item.IsGear())),
        ("Inventory_Spend_Tab", static () => Inventory.HasNew(static item => item.IsInventorySpendType())),
        .. InventoryTabs.Select(static tab => (tab.BadgeKey, (Func<bool>)(() => Inventory.HasNew(item => item.type == tab.Type)))),
    ];

    public bool HasNew(Predicate<ItemData> predicate) =>
        Array.Exists(newItems ??= [.. haveItems.Values.Where(static item => item.is_new).Select(static item => item.itemInfo)], predicate);

    /// <summary>A full bag also shows the badge.</summary>
    public bool IsInventoryNotification => HasNew(static item => item.IsInventoryType()) || IsFullGearInventory();

    /// <summary>
    /// Whether caddie food has arrived since the player last opened a caddie's table. Looking into the bag doesn't clear it.
    /// </summary>
    public bool IsCaddieFoodNotification
    {
        get => field && GetTheNumberOfCaddieFood() > 0;
        set;
    }

    /// <summary>Items were added, removed or changed. The badges are worked out again on the next query.</summary>
    public void CheckInventoryNotification()
    {
        newItems = null;
        Changes.Mark();
    }

    public void RemoveNewMarkItem(ulong serverIndex)
    {
        if (haveItems.TryGetValue(serverIndex, out ServerItemData? item)) MarkSeen(item);
    }

    /// <summary>Marks the items of one shelf of the bag as seen.</summary>
    public void ClearNewMark(ITEM_TYPE itemType) => ClearNewMark(item => item.type == itemType);

    /// <summary>Skill cards have their own shelf.</summary>
    public void ClearNewMark() => ClearNewMark(static item => item.IsGear() || item.IsInventorySpendType());

    void ClearNewMark(Func<ItemData, bool> predicate)
    {
        foreach (ServerItemData item in haveItems.Values)
            if (item.is_new && predicate(item.itemInfo)) MarkSeen(item);
    }

    void MarkSeen(ServerItemData item)
    {
        item.is_new = false;
        newItems = null;
    }
}
