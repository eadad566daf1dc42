namespace Plumefrolic;

/// <summary>The contents of the basket, with amounts and the total price.</summary>
public sealed class UI_PremiumBasketPopup : UIPopupBase
{
    /// <summary>The first row is the template.</summary>
    public UIRect m_Lines;
    public Q4Text m_Cost;

    UIPopupBase? premiumShopPopup;

    static PremiumBasket Basket => PremiumBasket.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        premiumShopPopup = metadata?.Get<UIPopupBase>("premiumShopPopup");
        Show();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show();
    }

    /// <summary>Shows the rows. The window closes when the basket is empty.</summary>
    void Show()
    {
        IReadOnlyList<BasketLine> lines = Basket.PremiumBasketItemsList;
        List<UI_PremiumBasketItem> rows = UIUtil.ResizeChildren<UI_PremiumBasketItem>(m_Lines, lines.Count);
        for (int i = 0; i < lines.Count; i++) rows[i].Show(lines[i]);
        m_Cost.text = CUtil.GetMoneyCommaString(Basket.Cost);
        if (lines.Count == 0) OnClose();
    }

    /// <summary>Closes the window first, because messages about missing money or room open below it.</summary>
    public void OnClickBuy()
    {
        OnClose();
        var price = new Price(eITEM_TYPE.CASH, 0, (int)Basket.Cost);
        if (!price.IsAffordable) Windows.ShowNeedMoney(price, CTextData.GetText("PREMIUM_BASKET"));
        else if (!Basket.PremiumBasketItemsList.Any(static line => Inventory.IsFullWarningByItemIDX(line.Offer.m_rewardTypeID,
            line.Offer.m_rewardType, (int)line.Offer.m_rewardCount * line.Amount)))
        {
            premiumShopPopup?.OnClose();
            Basket.Buy();
        }
    }
}
