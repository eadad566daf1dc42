namespace Plumefrolic;

/// <summary>The orders in which gear, cards and things lie.</summary>
static class GearOrder
{
    static readonly ITEM_TYPE[] Things =
        [ITEM_TYPE.GEAR_SCROLL, ITEM_TYPE.GEAR_PIECE, ITEM_TYPE.USE, ITEM_TYPE.TICKET, ITEM_TYPE.CADDIE_FOOD, ITEM_TYPE.COSTUME_PIECE];

    /// <summary>As the player likes it. Things that are alike lie in the order in which they came, and the other way round from the other end.</summary>
    public static List<ServerItemData> ByTaste(IEnumerable<ServerItemData> things)
    {
        IOrderedEnumerable<ServerItemData> sorted = InventoryManager.SortType == eGEAR_SORT.RANK
            ? things.OrderByDescending(static thing => thing.rank).ThenByDescending(static thing => thing.enchant_count)
            : things.OrderByDescending(Strength).ThenByDescending(static thing => thing.rank);
        List<ServerItemData> list = [.. sorted.ThenBy(static thing => thing.server_idx)];
        if (!InventoryManager.IsSortDescending) list.Reverse();
        return list;
    }

    static int Strength(ServerItemData thing) => thing.itemInfo.IsGear() ? thing.GetOverallStat() : thing.GetMajorStat();

    /// <summary>What is missed least comes first.</summary>
    public static List<ServerItemData> ForSale(IEnumerable<ServerItemData> things) => [.. things
        .OrderBy(static thing => thing.rank).ThenBy(static thing => thing.enchant_count).ThenBy(Strength).ThenByDescending(static thing => thing.server_idx)];

    public static List<ServerItemData> ByKind(IEnumerable<ServerItemData> things) => [.. things
        .OrderBy(static thing => Array.IndexOf(Things, thing.itemInfo.type)).ThenBy(static thing => thing.itemInfo.rank).ThenBy(static thing => thing.table_idx)];
}
