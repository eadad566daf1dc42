namespace Plumefrolic;

/// <summary>What lies in the basket: how many of each, and what it costs in all.</summary>
public sealed class UI_PremiumBasketPopup : UIPopupBase
{
    /// <summary>The first thing is the pattern.</summary>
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

    /// <summary>When the last thing is out, the player is back among the goods.</summary>
    void Show()
    {
        IReadOnlyList<BasketLine> lines = Basket.PremiumBasketItemsList;
        List<UI_PremiumBasketItem> rows = UIUtil.ResizeChildren<UI_PremiumBasketItem>(m_Lines, lines.Count);
        for (int i = 0; i < lines.Count; i++) rows[i].Show(lines[i]);
        m_Cost.text = CUtil.GetMoneyCommaString(Basket.Cost);
        if (lines.Count == 0) OnClose();
    }

    /// <summary>Windows that tell of missing money or room open below this one, so it makes way.</summary>
    public void OnClickBuy()
    {
        OnClose();
        var price = new Price(eITEM_TYPE.CASH, 0, (int)Basket.Cost);
        if (!price.IsThere) Windows.ShowNeedMoney(price, CTextData.GetText("PREMIUM_BASKET"));
        else if (!Basket.PremiumBasketItemsList.Any(static line => Bag.IsFullWarningByItemIDX(line.Offer.m_rewardTypeID,
            line.Offer.m_rewardType, (int)line.Offer.m_rewardCount * line.Amount)))
        {
            premiumShopPopup?.OnClose();
            Basket.Buy();
        }
    }
}
