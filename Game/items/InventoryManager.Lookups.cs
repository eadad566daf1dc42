/*
 * Answers questions about what the player owns, without changing anything. Lookups by server key
 * go straight to haveItems, and those named ToScriptIdx use the index haveItemsByTableIdx. The
 * rest scan the items through FindFirst, Count or SumCounts. Count gives the number of entries, so
 * a pile is one, while SumCounts adds up what the piles hold. What a miss returns varies:
 * ServerItemData.NULL, null, 0 or an empty list.
 */
namespace Q4;

/// <content>Lookups of owned items and their numbers.</content>
public sealed partial class InventoryManager
{
    /// <summary>
    /// Gives ServerItemData.NULL for an unknown key, so callers can read its members without a null
    /// check.
    /// </summary>
    public ServerItemData GetHaveItem(ulong serverIndex) => haveItems.GetValueOrDefault(serverIndex, ServerItemData.NULL);

    /// <summary>
    /// The live dictionary, not a copy. Adding or removing items while looping over it breaks the
    /// loop.
    /// </summary>
    public IReadOnlyDictionary<ulong, ServerItemData> GetHaveItemDic() => haveItems;

    /// <summary>Identifies a piece of gear in requests.</summary>
    public GEAR_SIMPLE_INFO GetSimpleGearInfo(ulong serverIndex) => new()
    {
        gearType = ItemManager.GetServerGearType(GetItemType(serverIndex)), itemUniqueId = GetServerUniqueId(serverIndex),
    };

    public int GetItemTableIndex(ulong serverIndex) => GetHaveItem(serverIndex).table_idx;

    /// <summary>
    /// Scans in the dictionary's order, which isn't sorted. If several items match, don't rely on
    /// which one comes back.
    /// </summary>
    ServerItemData? FindFirst(Func<ServerItemData, bool> predicate)
    {
        foreach (ServerItemData item in haveItems.Values)
            if (predicate(item)) return item;
        return null;
    }

    int Count(Func<ServerItemData, bool> predicate) => haveItems.Values.Count(predicate);

    /// <summary>
    /// Sum is checked for int: a total above 2,147,483,647 throws an OverflowException instead of
    /// wrapping.
    /// </summary>
    int SumCounts(ITEM_TYPE type) => haveItems.Values.Sum(item => item.itemInfo.type == type ? item.Count : 0);

    /// <summary>
    /// Scans everything, and gives ServerItemData.NULL on a miss; GetHaveItemToScriptIdx finds the
    /// same table id through the index.
    /// </summary>
    public ServerItemData GetHaveItemByTableId(int tableIndex) => FindFirst(item => item.table_idx == tableIndex) ?? ServerItemData.NULL;

    public IReadOnlyList<ServerItemData> GetHaveItemToScriptIdx(int tableIndex) => haveItemsByTableIdx.GetValueOrDefault(tableIndex) ?? [];

    /// <summary>
    /// The type is taken from the server key, not from the item's table entry.
    /// </summary>
    public ServerItemData? GetHaveItemToScriptIdx(int tableIndex, ITEM_TYPE itemtype) =>
        GetHaveItemToScriptIdx(tableIndex).FirstOrDefault(item => GetItemType(item.server_idx) == itemtype);

    /// <summary>
    /// The count of the first entry only. With entries of 3 and 5 under one table id, the result is
    /// that of whichever is first, not 8.
    /// </summary>
    public int GetHaveItemCountToScriptIdx(int tableIndex) => GetHaveItemToScriptIdx(tableIndex) is [var first, ..] ? first.Count : 0;

    public bool IsExistItemToScriptIdx(int tableIndex) => GetHaveItemToScriptIdx(tableIndex).Count > 0;

    /// <summary>Whether any golfer may wear it.</summary>
    public bool IsNoLimitCharacterItem(ulong serverIndex) => GetHaveItem(serverIndex).itemInfo.characterlimit == eCHAR_TYPE.ALL;

    public ulong GetScroll(int itemId) => FindFirst(item => item.is_scroll && item.table_idx == itemId)?.server_idx ?? 0;

    public ulong GetGearPiece(int rank) => FindFirst(item => item.is_gear_piece && item.rank == rank)?.server_idx ?? 0;

    public ServerItemData? GetHaveItemTicket() => FindFirst(item => item.itemInfo.IsTicket());

    /// <summary>
    /// The argument's type picks the overload: an int is a table id, a long is the server's unique
    /// id. The table id isn't checked to be a ticket's.
    /// </summary>
    public ServerItemData? GetHaveItemTicket(int tableIdx) => FindFirst(item => item.table_idx == tableIdx);

    public ServerItemData? GetHaveItemTicket(long uniqueId) => haveItems.GetValueOrDefault(GetServerIndex(uniqueId, ITEM_TYPE.TICKET));

    public ServerItemData? GetHaveCaddieFood(eCADDIE_FOOD food) =>
        FindFirst(item => item.itemInfo.IsCaddieFood() && item.itemInfo.caddieFoodInfo.m_FoodType == food);

    public ServerItemData? GetHaveSpend(eSPEND_TYPE type) =>
        FindFirst(item => item.itemInfo.IsSpend() && item.itemInfo.spendInfo.type == type);

    public int GetEtcItemCountByUniqueId(long uniqueId, ITEM_TYPE itemtype) =>
        haveItems.GetValueOrDefault(GetServerIndex(uniqueId, itemtype))?.Count ?? 0;

    public long GetEtcServerUidByItemId(int tableIdx) =>
        GetHaveItemToScriptIdx(tableIdx) is [var first, ..] ? GetServerUniqueId(first.server_idx) : 0;

    /// <summary>The number of unworn items of a kind; a pile counts as one.</summary>
    public int GetHaveItemCount(ITEM_TYPE itemType) => Count(item => item.IsFree && item.itemInfo.type == itemType);

    /// <summary>
    /// Depends on the clubs standing together in ITEM_TYPE, from WOOD to PUTTER; a type put between
    /// them would count as a club.
    /// </summary>
    public int GetHaveClubCount() => Count(item => item.IsFree && item.itemInfo.type is >= ITEM_TYPE.WOOD and <= ITEM_TYPE.PUTTER);

    /// <summary>
    /// Worn or locked items can't be used up as material, so they are skipped. The result is the
    /// count of the first match, not a sum.
    /// </summary>
    public int GetHaveMatItemCount(int itemId) =>
        FindFirst(item => item.IsFree && item.is_lock == 0 && item.table_idx == itemId)?.Count ?? 0;

    /// <summary>The gear that takes up room; worn gear doesn't.</summary>
    public int GetGearItemCount() => Count(item => item.itemInfo.IsGear() && item.equip_char_slot == ServerItemData.NOBODY);

    /// <summary>
    /// A card inside gear takes up no room, so taking it out raises this number by one.
    /// </summary>
    public int GetSkillCardItemCount() => Count(item => item.itemInfo.IsSkillCard() && item.equip_gear_slot == 0);

    /// <summary>
    /// The number of piles. With piles of 5 and 7 this gives 2, and GetTheNumberOfScrollCount gives
    /// 12.
    /// </summary>
    public int GetHaveScrollCount() => Count(item => item.is_scroll);

    public int GetHaveGearPieceCount() => Count(item => item.is_gear_piece);

    /// <summary>
    /// Only clothes limited to exactly this golfer; those that anyone may wear count under ALL.
    /// </summary>
    public int GetCostumeItemCount(eCHAR_TYPE golfer) =>
        Count(item => item.itemInfo is var info && info.IsCostume() && info.characterlimit == golfer);

    /// <summary>
    /// Several copies in one record are one item here, so 3 of the same costume count as 1 towards
    /// the costume limits.
    /// </summary>
    public int GetMyCostumeItemCount() => Count(item => item.itemInfo.IsCostume());

    public int GetTicketCount() => SumCounts(ITEM_TYPE.TICKET);

    public int GetHaveTicketCount(int tableIndex) =>
        FindFirst(item => item.table_idx == tableIndex && item.itemInfo.IsTicket())?.Count ?? 0;

    public int GetHaveCaddieFoodCount(eCADDIE_FOOD food) => GetHaveCaddieFood(food)?.Count ?? 0;

    public int GetTheNumberOfScrollCount() => SumCounts(ITEM_TYPE.GEAR_SCROLL);

    public int GetTheNumberOfCaddieFood() => SumCounts(ITEM_TYPE.CADDIE_FOOD);

    /// <summary>
    /// The sum over all consumables, which IsFullSpendItemInventory compares with its threshold:
    /// piles of 4 and 6 reach 10.
    /// </summary>
    public int GetTheNumberOfSpendItemCount() => SumCounts(ITEM_TYPE.USE);
}
