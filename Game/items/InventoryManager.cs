namespace Q4;

/// <summary>
/// Everything that the player owns, as sent by the server. An item's key combines its kind with the server's number, because the server
/// numbers each kind separately.
/// </summary>
public sealed partial class InventoryManager : Singleton<InventoryManager>
{
    const ulong itemTypeUnit = 100_000_000_000_000_000;

    readonly Dictionary<ulong, ServerItemData> haveItems = [];
    readonly Dictionary<int, List<ServerItemData>> haveItemsByTableIdx = [];

    /// <summary>0 for an invalid number.</summary>
    public static ulong GetServerIndex(long uniqueID, ITEM_TYPE itemType) =>
        uniqueID < 0 ? 0 : (ulong)uniqueID + (ulong)itemType * itemTypeUnit;

    public static ITEM_TYPE GetItemType(ulong inventoryIndex) => (ITEM_TYPE)(inventoryIndex / itemTypeUnit);

    /// <summary>The server's number; 0 for what the player doesn't own.</summary>
    public long GetServerUniqueId(ulong serverIndex) => haveItems.ContainsKey(serverIndex) ? (long)(serverIndex % itemTypeUnit) : 0;

    /// <summary>Empties the inventory when another player logs in.</summary>
    public void InitHaveItem()
    {
        haveItems.Clear();
        haveItemsByTableIdx.Clear();
        equipItem.Clear();
        haveCostumeServerInfo.Clear();
        curCaddieEquipCostume.Clear();
        haveMaterials.Clear();
        tutorialTempSpendItem.Clear();
        IsCaddieFoodNotification = false;
        CheckInventoryNotification();
    }

    /// <summary>Some items are only looked up by their kind, not by their number in the tables.</summary>
    static bool IsIndexed(ITEM_TYPE type) =>
        type is not (ITEM_TYPE.GEAR_SCROLL or ITEM_TYPE.GEAR_PIECE or ITEM_TYPE.CADDIE_FOOD or ITEM_TYPE.TICKET or ITEM_TYPE.SKILL_CARD);

    void StoreItem(ServerItemData item)
    {
        haveItems.Add(item.server_idx, item);
        if (IsIndexed(GetItemType(item.server_idx))) haveItemsByTableIdx.GetOrAddList(item.table_idx).Add(item);
        CheckInventoryNotification();
    }

    /// <summary>The golfer who wore it wears nothing in its place, and a card that was in it is free.</summary>
    public void RemoveItem(ulong serverIndex)
    {
        if (!haveItems.Remove(serverIndex, out ServerItemData? item)) return;
        haveItemsByTableIdx.GetValueOrDefault(item.table_idx)?.Remove(item);
        TakeOff(item);
        if (haveItems.TryGetValue(item.equip_skillcard_slot, out ServerItemData? card)) card.equip_gear_slot = 0;
        if (haveItems.TryGetValue(item.equip_gear_slot, out ServerItemData? gear)) gear.equip_skillcard_slot = 0;
        CheckInventoryNotification();
    }

    public void RemoveItemToTableIndex(int tableIndex, int count)
    {
        foreach (ServerItemData item in GetHaveItemToScriptIdx(tableIndex).Take(count).ToList()) RemoveItem(item.server_idx);
    }
}
