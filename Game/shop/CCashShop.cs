namespace Plumefrolic;

/// <summary>Everything that is for sale.</summary>
public sealed partial class CCashShop : Singleton<CCashShop>
{
    List<CCashShopItemData> offers = [];
    readonly List<CShopTicketData> tickets = BinaryParser.StartLoadData<CShopTicketData>("SHOP_PAYMENT_REF_TABLE_data");

    protected override void OnInstance() =>
        offers = [.. BinaryParser.StartLoadData<CCashShopItemData>("SHOP_TABLE_data").DistinctBy(offer => offer.m_itemID)
            .OrderBy(offer => offer.m_sortIndex)];

    /// <summary>Reckons anew, by the server's clock, when each thing is on sale.</summary>
    public void SetTimeSchadule() { }

    /// <summary>What a tab of the shop shows, in its order.</summary>
    public IEnumerable<CCashShopItemData> GetShopItems(eITEM_TAB tab) =>
        offers.Where(offer => offer.m_itemTab == tab && offer.m_sortIndex >= 0);

    /// <summary>What is for sale and brings the reward of that number; null if nothing is.</summary>
    public CCashShopItemData? GetShopItemFromRewardTableId(int tableIdx) => offers.Find(offer => offer.m_rewardTypeID == tableIdx);

    /// <summary>Null for what takes no tickets.</summary>
    public CShopTicketData? GetTicketData(int id) => tickets.Find(ticket => ticket.m_id == id);
}
