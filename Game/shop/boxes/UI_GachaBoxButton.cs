namespace Plumefrolic;

/// <summary>Buys boxes and opens them. Tickets are used before money.</summary>
public sealed class UI_GachaBoxButton : Component, IRefreshable
{
    public Q4Text m_Title;
    public SceneObject m_Money;
    public Image m_Icon;
    public Q4Text m_Price;

    /// <summary>The price without a discount.</summary>
    [Optional] public SceneObject? m_OldPrice;
    [Optional] public Q4Text? m_OldPriceText;

    /// <summary>The player's tickets for such boxes, shown if there are any.</summary>
    public SceneObject m_Tickets;
    public Image m_TicketIcon;
    public Q4Text m_TicketCount;
    public Color m_Enough;
    public Color m_Short;

    CCashShopItemData? offer;

    public Q4Button Button => field ??= Object.Get<Q4Button>()!;

    /// <summary>Whether the player has just paid the same price for such boxes, and isn't asked again before the next ones.</summary>
    public bool continueBuy { get; set; }

    CShopTicketData? Ticket =>
        offer is not null && Shop.GetTicketData(offer.m_ticketScriptId) is { IsAffordable: true } ticket ? ticket : null;

    bool CanPay =>
        Ticket is not null || offer is not null && CAccountLevelData.Instance.IsBuyCost(offer.m_needType, (uint)offer.m_itemCost, out _);

    public void SetUIItemData(CCashShopItemData? newOffer)
    {
        offer = newOffer;
        Object.Active = newOffer is not null;
        if (newOffer is null) return;
        (eITEM_TYPE money, int id) = Ticket is { } ticket ? (eITEM_TYPE.TICKET, ticket.Price.Id) : (newOffer.m_needType, 0);
        Show(CTextData.GetTextFormat("BOX_OPEN", newOffer.m_rewardCount), money, id, Ticket?.Price.Count ?? (long)newOffer.m_itemCost,
            CanPay);
        m_OldPrice?.Active = Ticket is null && newOffer.DiscountPercent > 0;
        m_OldPriceText?.text = CUtil.GetMoneyCommaString((long)newOffer.m_originalCost);
        ShowTickets(Shop.GetTicketData(newOffer.m_ticketScriptId));
    }

    /// <summary>
    /// Updates the offer, because the player's money or tickets may have changed, or a new day may have brought another box. In that case,
    /// the player is asked again.
    /// </summary>
    public void Refresh()
    {
        if (offer is null) return;
        CCashShopItemData currentOffer = Shop.GetBoxOffer(offer);
        continueBuy &= currentOffer == offer;
        SetUIItemData(currentOffer);
    }

    void ShowTickets(CShopTicketData? price)
    {
        int owned = price is null ? 0 : Inventory.GetHaveTicketCount(price.Price.Id);
        m_Tickets.Active = owned > 0;
        if (owned == 0) return;
        UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, price!.Price.Id, m_TicketIcon);
        CUtil.SetMiniTooltipLauncher(m_Tickets.Get<UIMiniTooltipLauncher>(), eITEM_TYPE.TICKET, price.Price.Id);
        m_TicketCount.text = $"{owned:N0} / {price.Price.Count}";
    }

    public void Show(string title, eITEM_TYPE money, int moneyId, long price, bool canPay)
    {
        m_Title.text = title;
        UIUtil.ShowItemIcon(money, moneyId, m_Icon);
        m_Money.Active = price > 0;
        m_Price.text = price == 0 ? CTextData.GetText("FREE") : CUtil.GetMoneyCommaString(price);
        m_Price.Color = canPay ? m_Enough : m_Short;
        m_OldPrice?.Active = false;
        m_Tickets.Active = false;
        Button.Interactable = true;
    }

    /// <summary>
    /// Buys the boxes. Spending gems must be confirmed, because it can't be undone. A player without enough money can choose a coupon
    /// there.
    /// </summary>
    public void OnClickItem()
    {
        if (offer is null || UIWindowManager.Instance is not { } windows) return;
        if (windows.IsBlockedByGrade(offer)) return;
        if (!CanPay && !offer.IsAffordable()) windows.ShowNeedMoney(offer);
        else if (Inventory.IsFullWarningByItemIDX(offer.m_rewardTypeID, offer.m_rewardType, (int)offer.m_rewardCount)) { }
        else if (!CanPay || Ticket is null && offer.m_needType == eITEM_TYPE.CASH && !continueBuy) windows.ShowGachaBuyConfirm(offer);
        else offer.Buy(1);
    }
}
