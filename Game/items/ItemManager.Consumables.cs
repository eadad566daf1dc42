/*
 * Loads the tables of consumables and answers questions about them. ParseConsumables gives each
 * row to AddItem, which serves all kinds of item, and also keeps the special data of most kinds in
 * a dictionary by id. The queries read only these dictionaries, so they find nothing until
 * ParseConsumables has run. Lookups by id use the key, while lookups by kind or menu scan the
 * values and take the first match.
 */
using static Q4.BinaryParser;

namespace Q4;

/// <content>Consumables: drinks and other help for a round, boxes, buffs, coupons, tickets, caddie food.</content>
public sealed partial class ItemManager
{
    readonly Dictionary<int, SpendItemData> spendItemScript = [];
    readonly Dictionary<int, SpendItemLimitInfo> spendItemLimitInfoScript = [];
    readonly Dictionary<int, List<LuckyBoxData>> luckyBoxItemScript = [];
    readonly Dictionary<int, TicketItemData> ticketItemScript = [];
    readonly Dictionary<int, CStoreCouponData> coupons = [];
    readonly Dictionary<eTICKET_TYPE, int> ticketItemIndexDic = [];
    readonly Dictionary<int, CaddieFoodItemData> caddieFoodItemScript = [];

    /// <summary>
    /// Each kind is stored twice: as a general item through AddItem, and, except for buffs, as its
    /// own row for the typed queries below.
    /// </summary>
    void ParseConsumables()
    {
        foreach ((ItemData item, SpendItemData spend) in LoadPairs<SpendItemData>("SPEND_ITEM_TABLE_data"))
        {
            // The row is attached before AddItem, so the item is already complete when it is
            // registered.
            item.spendInfo = spend;
            AddItem(item, ITEM_TYPE.USE);
            spendItemScript.TryAdd(item.table_idx, spend);
        }
        spendItemLimitInfoScript.AddRows(StartLoadData<SpendItemLimitInfo>("SPEND_ITEM_LIMIT_TABLE_data"), limit => limit.infoIndex);
        // This table is read twice, here for the boxes as items and below for their contents. Rows
        // with the same table_idx collect in one list, so a box with three rows has three possible
        // contents.
        AddItems("LUCKYBOX_TABLE_data", ITEM_TYPE.LUCKY_BOX);
        foreach (LuckyBoxData content in StartLoadData<LuckyBoxData>("LUCKYBOX_TABLE_data"))
            luckyBoxItemScript.GetOrAddList(content.table_idx).Add(content);
        AddItems("BUFF_TABLE_data", ITEM_TYPE.BUFF);
        foreach (CStoreCouponData coupon in StartLoadData<CStoreCouponData>("COUPON_TABLE_data"))
        {
            AddItem(coupon.ToItem(), ITEM_TYPE.COUPON);
            // TryAdd keeps the first coupon with an id and ignores later ones without an
            // exception.
            coupons.TryAdd(coupon.m_ID, coupon);
        }
        foreach ((ItemData item, TicketItemData ticket) in LoadPairs<TicketItemData>("TICKET_TABLE_data"))
        {
            (item.ticketInfo, item.name, item.desc, item.path) = (ticket, ticket.m_itemName, ticket.m_itemDesc, ticket.m_iconName);
            AddItem(item, ITEM_TYPE.TICKET);
            // Only the first ticket of a content type is remembered here. A second one with the
            // same type can still be found by its id, but GetTicketIndex doesn't return it.
            ticketItemIndexDic.TryAdd(ticket.m_contentType, ticket.m_ID);
            ticketItemScript.TryAdd(ticket.m_ID, ticket);
        }
        foreach ((ItemData item, CaddieFoodItemData food) in LoadPairs<CaddieFoodItemData>("CADDIE_FOOD_TABLE_data"))
        {
            item.caddieFoodInfo = food;
            AddItem(item, ITEM_TYPE.CADDIE_FOOD);
            caddieFoodItemScript.TryAdd(food.m_ID, food);
        }
    }

    /// <summary>The first one of its kind.</summary>
    public SpendItemData? GetSpendItem(eSPEND_TYPE type) => spendItemScript.Values.FirstOrDefault(item => item.type == type);

    public IReadOnlyDictionary<int, SpendItemData> GetSpendItemScriptDic() => spendItemScript;

    /// <summary>
    /// An unknown index gives the NULL row instead of null, so GetSpendItemLimitCount can read a
    /// limit without a check.
    /// </summary>
    public SpendItemLimitInfo GetSpendItemLimitInfo(int index) =>
        spendItemLimitInfoScript.GetValueOrDefault(index, SpendItemLimitInfo.NULL);

    /// <summary>How often a kind may be used in a round, by the table row of limits with this index.</summary>
    public int GetSpendItemLimitCount(eSPEND_TYPE type, byte index) => (GetSpendItemLimitInfo(index), type) switch
    {
        (var limit, eSPEND_TYPE.PUTTINGGUIDE) => limit.guideLineLimit,
        (var limit, eSPEND_TYPE.PERFECTDRINK) => limit.perfectLimit,
        (var limit, eSPEND_TYPE.DROPZONEGUIDE) => limit.dropZoneGuideLimit,
        (var limit, eSPEND_TYPE.TEE) => limit.teeLimit,
        (var limit, eSPEND_TYPE.WINDSHIELD) => limit.windShieldLimit,
        _ => 0,
    };

    /// <summary>What a box may hold; null for no box.</summary>
    public IReadOnlyList<LuckyBoxData>? GetLuckyBoxDataList(int boxId) => luckyBoxItemScript.GetValueOrDefault(boxId);

    public IReadOnlyDictionary<int, List<LuckyBoxData>> LuckyBoxItemDic => luckyBoxItemScript;

    public CStoreCouponData? GetCouponInfoById(int couponId) => coupons.GetValueOrDefault(couponId);

    /// <summary>The ticket that counts in a menu; null for one that takes none.</summary>
    public TicketItemData? GetTicketForMenu(eMENU_MODE menu) =>
        ticketItemScript.Values.FirstOrDefault(ticket => ticket.shotcutMenu == menu);

    public TicketItemData? GetTicketItemData(int ticketId) => ticketItemScript.GetValueOrDefault(ticketId);

    /// <summary>The ticket for a purpose.</summary>
    public int GetTicketIndex(eTICKET_TYPE content) => ticketItemIndexDic.GetValueOrDefault(content);

    /// <summary>
    /// Compares the kind of each food, unlike the overload with an int, which looks up the id. The
    /// type of the argument alone decides between them.
    /// </summary>
    public CaddieFoodItemData? GetCaddieFoodItemData(eCADDIE_FOOD kind) =>
        caddieFoodItemScript.Values.FirstOrDefault(food => food.m_FoodType == kind);

    public CaddieFoodItemData? GetCaddieFoodItemData(int foodId) => caddieFoodItemScript.GetValueOrDefault(foodId);
}
