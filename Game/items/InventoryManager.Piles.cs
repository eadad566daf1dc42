namespace Q4;

/// <content>Items owned in piles. The server sends either the total or, for rewards, the increase.</content>
public sealed partial class InventoryManager
{
    public void SetServerGearScroll(GEAR_SCROLL_INFO scroll, bool isNew, bool isAdd) =>
        SetPile(ITEM_TYPE.GEAR_SCROLL, scroll.scrollUniqueID, scroll.scrollID, scroll.scrollCount, isNew, isAdd);

    public void SetServerGearPiece(GEAR_PIECE piece, bool isNew, bool isAdd) =>
        SetPile(ITEM_TYPE.GEAR_PIECE, piece.itemUniqueId, piece.itemId, piece.itemCnt, isNew, isAdd);

    public void SetServerCaddieFood(CADDIE_FOOD food, bool isNew, bool isAdd) =>
        SetPile(ITEM_TYPE.CADDIE_FOOD, food.itemUniqueId, food.itemId, food.itemCnt, isNew, isAdd);

    public void SetServerTicket(TICKET_INFO ticket, bool isNew, bool isAdd) =>
        SetPile(ITEM_TYPE.TICKET, ticket.itemUniqueId, ticket.itemId, ticket.itemCount, isNew, isAdd);

    /// <summary>Sets the number of tickets of a kind that the player has.</summary>
    public void SetHaveTicket(int tableIdx, int count)
    {
        if (GetHaveItemTicket(tableIdx) is { } pile) SetCount(pile.server_idx, Math.Max(count, 0));
    }

    public void SetServerSpendItemInfo(SPEND_ITEM spend, bool isNew, bool isAdd) =>
        SetPile(ITEM_TYPE.USE, spend.itemUniqueId, spend.spendId, spend.spendCnt, isNew, isAdd);

    public void SetServerCostumePieceInfo(COSTUME_PIECE piece, bool isNew, bool isAdd) =>
        SetPile(ITEM_TYPE.COSTUME_PIECE, piece.itemUniqueId, piece.itemId, piece.itemCnt, isNew, isAdd);

    public void SetCaddiePieceItem(long uniqueId, int count, int tableIdx) =>
        SetPile(ITEM_TYPE.CADDIEPIECE, uniqueId, tableIdx, count, isNew: false, isAdd: false);

    /// <summary>For kinds without their own message.</summary>
    public void SetEtcItem(long uniqueId, int count, int tableIdx) =>
        SetPile(Items.GetItem(tableIdx).type, uniqueId, tableIdx, count, isNew: false, isAdd: false);

    /// <summary>A pile that is used up is gone.</summary>
    void SetPile(ITEM_TYPE type, long uniqueId, int tableIdx, int count, bool isNew, bool isAdd)
    {
        if (uniqueId < 1) return;
        ulong key = GetServerIndex(uniqueId, type);
        if (isAdd) count += GetHaveItem(key) is var pile && pile != ServerItemData.NULL ? pile.Count : 0;
        if (count > 0 && !haveItems.ContainsKey(key))
            StoreItem(new ServerItemData
            {
                server_idx = key, table_idx = tableIdx, rank = (byte)Items.GetItem(tableIdx).rank,
                is_new = isNew
            });
        if (isNew && type == ITEM_TYPE.CADDIE_FOOD) IsCaddieFoodNotification = true;
        SetCount(key, count);
    }

    /// <summary>Sets a pile's number. An empty pile is removed.</summary>
    public void SetCount(ulong serverIndex, int count)
    {
        if (!haveItems.TryGetValue(serverIndex, out ServerItemData? pile)) return;
        if (count > 0) pile.Count = count;
        else RemoveItem(serverIndex);
        CheckInventoryNotification();
    }
}
