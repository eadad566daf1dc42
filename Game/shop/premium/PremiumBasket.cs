namespace Plumefrolic;

/// <summary>
/// What the player wants to buy for gems all at once. The server is asked for one thing after the other, and all that comes is shown
/// together.
/// </summary>
public sealed class PremiumBasket : Singleton<PremiumBasket>
{
    static readonly eITEM_TAB[] Shelves =
        [eITEM_TAB.PACKAGE_BENEFIT, eITEM_TAB.BOX_PREMIUM, eITEM_TAB.BOX_COSTUME, eITEM_TAB.PRODUCT_GOLD, eITEM_TAB.PRODUCT_KEY];

    readonly List<BasketLine> lines = [];

    /// <summary>What has come so far; null while nothing is being bought.</summary>
    List<ITEM_INFO>? bought;

    public IReadOnlyList<BasketLine> PremiumBasketItemsList => lines;

    public long Cost => lines.Sum(static line => line.Cost);

    /// <summary>What fits into a basket. Things that the player has tickets for are sold on their own shelves only.</summary>
    public static List<CCashShopItemData> Goods => [.. Shelves.SelectMany(CCashShop.Instance.GetShopItems)
        .Select(CCashShop.Instance.GetBoxOffer).Distinct().Where(IsSold)];

    static bool IsSold(CCashShopItemData offer) => offer is { m_needType: eITEM_TYPE.CASH, m_itemCost: > 0f, IsEventItem: false }
        && !offer.IsLockByGrade && CCashShop.Instance.CheckDate(offer) && CCashShop.Instance.GetLeft(offer) > 0
        && CCashShop.Instance.GetTicketData(offer.m_ticketScriptId)?.IsThere != true;

    public int CountOf(CCashShopItemData offer) => lines.Find(line => line.Offer == offer).Amount;

    public void AddPremiumItem(CCashShopItemData offer) => ModifyPremiumBasketQuantity(offer, CountOf(offer) + 1);

    /// <summary>Nobody can have more than the shop sells him. What there is none of leaves the basket.</summary>
    public void ModifyPremiumBasketQuantity(CCashShopItemData offer, int quantity)
    {
        quantity = Math.Min(quantity, Math.Min(CCashShop.Instance.GetLeft(offer), SIZE_DEFINE.MAX_BUY_AMOUNT));
        int place = lines.FindIndex(line => line.Offer == offer);
        if (place < 0 && quantity > 0) lines.Add(new BasketLine(offer, quantity));
        else if (place >= 0 && quantity > 0) lines[place] = new BasketLine(offer, quantity);
        else if (place >= 0) lines.RemoveAt(place);
        Changes.Mark();
    }

    /// <summary>What isn't sold any more leaves the basket.</summary>
    public void RemoveUnsold() => lines.RemoveAll(static line => !IsSold(line.Offer));

    /// <summary>Somebody else may log in next. And of a purchase that was cut off, nobody knows how far it came.</summary>
    public void ClearPremiumBasket()
    {
        lines.Clear();
        bought = null;
    }

    public void Buy()
    {
        bought = [];
        BuyNext();
    }

    /// <summary>What the server refuses stays in the basket, with all that lies behind it.</summary>
    void BuyNext()
    {
        if (lines is [var next, ..])
            Network.GAME_REQ_SHOP_BUY(next.Offer, (ushort)next.Amount).Await(() =>
            {
                ModifyPremiumBasketQuantity(next.Offer, 0);
                BuyNext();
            }, refused: End);
        else End();
    }

    /// <returns>Whether it was bought with others, and is shown with them.</returns>
    public bool Take(List<List<ITEM_INFO>> rewards)
    {
        bought?.AddRange(rewards.SelectMany(static box => box));
        return bought is not null;
    }

    void End()
    {
        List<ITEM_INFO> all = bought ?? [];
        bought = null;
        if (all.Count > 0)
            UIWindowManager.Instance?.ShowPremiumGachaBoxResult(
                [.. all.OrderBy(static item => ChangeOrderToPremiumSort((eITEM_TYPE)item.itemType))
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
