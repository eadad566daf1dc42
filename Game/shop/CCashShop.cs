namespace Plumefrolic;

/// <summary>Everything that is for sale.</summary>
public sealed partial class CCashShop : Singleton<CCashShop>
{
    List<CCashShopItemData> offers = [];
    readonly Dictionary<int, CShopTicketData> tickets = BinaryParser.StartLoadData<CShopTicketData>("SHOP_PAYMENT_REF_TABLE_data")
        .ToDictionary(static row => row.m_id);
    readonly Dictionary<int, CShopSaleControlData> m_shopControlDic =
        BinaryParser.StartLoadData<CShopSaleControlData>("SHOP_SALE_CONTROL_TABLE_data").ToDictionary(static row => row.m_ControlID);

    protected override void OnInstance() =>
        offers = [.. BinaryParser.StartLoadData<CCashShopItemData>("SHOP_TABLE_data").DistinctBy(static offer => offer.m_itemID)
            .OrderBy(static offer => offer.m_sortIndex < 0).ThenBy(static offer => offer.m_sortIndex)];

    public CCashShopItemData? GetItem(int id) => offers.Find(offer => offer.m_itemID == id);

    /// <summary>
    /// Finds the offer that a purchase names. The daily store sells today's offers. Boxes for learners are named like all others.
    /// </summary>
    public CCashShopItemData? GetItem(eSHOP_CATEGORY category, byte slot, eSHOP_PAGE page) =>
        CStoreShop.Instance.GetOffers().Concat(offers)
            .FirstOrDefault(offer => offer.m_itemCategory == category && offer.m_slotID == slot && offer.m_itemPage == page)
            ?? (category == eSHOP_CATEGORY.BOX ? GetItem(eSHOP_CATEGORY.BOX_TUTO, slot, page) : null);

    /// <summary>The offers on a tab of the shop, in their order.</summary>
    public IEnumerable<CCashShopItemData> GetShopItems(eITEM_TAB tab) =>
        offers.Where(offer => offer.m_itemTab == tab && offer.m_sortIndex >= 0);

    public List<CCashShopItemData> GetItemsByShopType(eITEM_TAB tab, eSHOP_CATEGORY category) =>
        [.. GetShopItems(tab).Where(offer => offer.m_itemCategory == category)];

    /// <summary>The box that one of the player's keys opens, after a match with a full row of flags.</summary>
    public CCashShopItemData KeyBox => offers.Find(static offer => NetMessage.KeyBox.Is(offer.m_needType, offer.m_rewardType))!;

    /// <summary>All offers that are shown together with this one, including itself.</summary>
    public List<CCashShopItemData> GetItemsByGroupId(CCashShopItemData offer) => offer.m_groupID == 0 ? [offer]
        : offers.FindAll(other => other.m_itemCategory == offer.m_itemCategory && other.m_groupID == offer.m_groupID);

    /// <summary>The offer that brings the reward with this number; null if there is none.</summary>
    public CCashShopItemData? GetShopItemFromRewardTableId(int tableIdx) => offers.Find(offer => offer.m_rewardTypeID == tableIdx);

    public CCashShopItemData? GetShopItemFromRewardType(eITEM_TYPE type) => offers.Find(offer => offer.m_rewardType == type);

    /// <summary>Null if it can't be paid with tickets.</summary>
    public CShopTicketData? GetTicketData(int id) => tickets.GetValueOrDefault(id);

    public CShopSaleControlData? GetSaleControlData(int id) => m_shopControlDic.GetValueOrDefault(id);

    /// <summary>The offer that is sold today in one of the daily store's places.</summary>
    public static CCashShopItemData? GetItemsByStoreId(ushort storeId, CCashShopItemData slotOffer) =>
        CStoreShop.Instance.GetItemsById(storeId) is not { } storeItem ? null : slotOffer with
        {
            m_needType = storeItem.m_BuyType,
            m_needId = storeItem.m_BuyTypeID,
            m_usualCost = storeItem.m_BuyCost,
            m_originalCost = storeItem.m_BuyOriginalCost,
            m_rewardType = storeItem.m_rewardType,
            m_rewardTypeID = storeItem.m_rewardItemID,
            m_rewardCount = (ulong)storeItem.m_itemCount,
            m_itemTitle = storeItem.m_itemName,
            m_itemDesc = storeItem.m_itemDesc,
            m_itemImgDesc = storeItem.m_itemIcon,
        };
}
