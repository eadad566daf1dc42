namespace Plumefrolic;

/// <summary>The orders of items in lists that the player can't sort.</summary>
static class GearOrder
{
    static readonly ITEM_TYPE[] StackableTypes =
        [ITEM_TYPE.GEAR_SCROLL, ITEM_TYPE.GEAR_PIECE, ITEM_TYPE.USE, ITEM_TYPE.TICKET, ITEM_TYPE.CADDIE_FOOD, ITEM_TYPE.COSTUME_PIECE];

    /// <summary>The least valuable items first.</summary>
    public static List<ServerItemData> ForSale(IEnumerable<ServerItemData> items) => [.. items
        .OrderBy(static item => item.GetMajorStat()).ThenBy(static item => item.rank)
        .ThenByDescending(static item => item.server_idx)];

    public static List<ServerItemData> ByKind(IEnumerable<ServerItemData> items) => [.. items
        .OrderBy(static item => Array.IndexOf(StackableTypes, item.itemInfo.type)).ThenBy(static item => item.itemInfo.rank)
        .ThenBy(static item => item.table_idx)];
}
