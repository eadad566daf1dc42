namespace Plumefrolic;

/// <summary>The orders of items in lists that the player can't sort.</summary>
static class GearOrder
{
    static readonly ITEM_TYPE[] Things =
        [ITEM_TYPE.GEAR_SCROLL, ITEM_TYPE.GEAR_PIECE, ITEM_TYPE.USE, ITEM_TYPE.TICKET, ITEM_TYPE.CADDIE_FOOD, ITEM_TYPE.COSTUME_PIECE];

    /// <summary>The least valuable items first.</summary>
    public static List<ServerItemData> ForSale(IEnumerable<ServerItemData> things) => [.. things
        .OrderBy(static thing => thing.GetMajorStat()).ThenBy(static thing => thing.rank)
        .ThenByDescending(static thing => thing.server_idx)];

    public static List<ServerItemData> ByKind(IEnumerable<ServerItemData> things) => [.. things
        .OrderBy(static thing => Array.IndexOf(Things, thing.itemInfo.type)).ThenBy(static thing => thing.itemInfo.rank)
        .ThenBy(static thing => thing.table_idx)];
}
