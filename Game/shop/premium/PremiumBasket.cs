namespace Plumefrolic;

/// <summary>
/// The offers that the player wants to buy together for gems. They are bought one after the other, and the results are shown together.
/// </summary>
public sealed class PremiumBasket : Singleton<PremiumBasket>
{
    static readonly eITEM_TAB[] Shelves =
        [eITEM_TAB.PACKAGE_BENEFIT, eITEM_TAB.BOX_PREMIUM, eITEM_TAB.BOX_COSTUME, eITEM_TAB.PRODUCT_GOLD, eITEM_TAB.PRODUCT_KEY];

    readonly List<BasketLine> lines = [];

    /// <summary>What has arrived so far; null while nothing is being bought.</summary>
    List<ITEM_INFO>? receivedItems;

    public IReadOnlyList<BasketLine> PremiumBasketItemsList => lines;

    public long Cost => lines.Sum(static line => line.Cost);

    /// <summary>
    /// The offers that can be put into the basket. Those for which the player has tickets are only sold on their own shelves.
    /// </summary>
    public static List<CCashShopItemData> Goods => [.. Shelves.SelectMany(Shop.GetShopItems)
        .Select(Shop.GetBoxOffer).Distinct().Where(IsForSale)];

    static bool IsForSale(CCashShopItemData offer) => offer is { m_needType: eITEM_TYPE.CASH, m_itemCost: > 0f, IsEventItem: false }
        && !offer.IsLockByGrade && Shop.CheckDate(offer) && Shop.GetRemainingPurchases(offer) > 0
        && Shop.GetTicketData(offer.m_ticketScriptId)?.IsAffordable != true;

    public int GetAmount(CCashShopItemData offer) => lines.Find(line => line.Offer == offer).Amount;

    public void AddPremiumItem(CCashShopItemData offer) => ModifyPremiumBasketQuantity(offer, GetAmount(offer) + 1);

    /// <summary>Changes the amount of an offer, up to what the shop sells to the player. At 0, the offer is removed.</summary>
    public void ModifyPremiumBasketQuantity(CCashShopItemData offer, int quantity)
    {
        quantity = Math.Min(quantity, Math.Min(Shop.GetRemainingPurchases(offer), SIZE_DEFINE.MAX_BUY_AMOUNT));
        int index = lines.FindIndex(line => line.Offer == offer);
        if (index < 0 && quantity > 0) lines.Add(new BasketLine(offer, quantity));
        else if (index >= 0 && quantity > 0) lines[index] = new BasketLine(offer, quantity);
        else if (index >= 0) lines.RemoveAt(index);
        Changes.Mark();
    }

    /// <summary>Removes offers that aren't sold any more.</summary>
    public void RemoveUnavailable() => lines.RemoveAll(static line => !IsForSale(line.Offer));

    /// <summary>Empties the basket for another player, or after an interrupted purchase whose progress is unknown.</summary>
    public void ClearPremiumBasket()
    {
        lines.Clear();
        receivedItems = null;
    }

    public void Buy()
    {
        receivedItems = [];
        BuyNext();
    }

    /// <summary>Buys the next offer. If the server refuses, it stays in the basket with all offers after it.</summary>
    void BuyNext()
    {
        if (lines is [var next, ..])
            Network.GAME_REQ_SHOP_BUY(next.Offer, (ushort)next.Amount).Await(() =>
            {
                ModifyPremiumBasketQuantity(next.Offer, 0);
                BuyNext();
            }, onRefused: ShowResults);
        else ShowResults();
    }

    /// <returns>Whether it belongs to a basket, and is shown together with the rest.</returns>
    public bool AddRewards(List<List<ITEM_INFO>> rewards)
    {
        receivedItems?.AddRange(rewards.SelectMany(static box => box));
        return receivedItems is not null;
    }

    void ShowResults()
    {
        List<ITEM_INFO> items = receivedItems ?? [];
        receivedItems = null;
        if (items.Count > 0)
            UIWindowManager.Instance?.ShowPremiumGachaBoxResult(
                [.. items.OrderBy(static item => ChangeOrderToPremiumSort((eITEM_TYPE)item.itemType))
                    .ThenByDescending(static item => item.itemRank)]);
    }

    /// <summary>Money first, then clothes and gear, tickets last.</summary>
    static int ChangeOrderToPremiumSort(eITEM_TYPE type) => type switch
    {
        eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH or eITEM_TYPE.GOLD or eITEM_TYPE.COSTUME or eITEM_TYPE.CADDIE_COSTUME => (int)type,
        eITEM_TYPE.BUFF => 107,
        eITEM_TYPE.GEAR => 109,
        eITEM_TYPE.GEAR_SCROLL => 110,
        eITEM_TYPE.GEAR_PIECE => 111,
        eITEM_TYPE.SPEND => 115,
        eITEM_TYPE.TICKET => 121,
        _ => 122,
    };
}
