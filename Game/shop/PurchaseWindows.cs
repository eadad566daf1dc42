namespace Plumefrolic;

/// <summary>The questions before something is bought in the shop.</summary>
public static class PurchaseWindows
{
    /// <param name="agreed">Comes before the purchase.</param>
    public static UIPopupBuyItem? ShowGachaBuyConfirm(this UIWindowManager windows, CCashShopItemData data, Action? agreed = null) =>
        Ask(windows, "UIPopup_GACHA_CHECK", data, agreed);

    /// <summary>The same for what is bought by the number.</summary>
    public static UIPopupBuyItem? ShowGachaBuyConfirmCount(this UIWindowManager windows, CCashShopItemData data) =>
        Ask(windows, "UIPopup_GACHA_CHECK_COUNT", data, agreed: null);

    /// <summary>Where tickets are missing.</summary>
    public static UIPopupBuyItem? ShowTicketBuyConfirmWindow(this UIWindowManager windows, ushort shopItemId,
        Action? confirmCallback = null) =>
        Ask(windows, "UI_RoundPassPurchase", CCashShop.Instance.GetItem(shopItemId)!, confirmCallback);

    static UIPopupBuyItem? Ask(UIWindowManager windows, string template, CCashShopItemData offer, Action? agreed)
    {
        void Buy(int amount, COUPON_INFO? coupon)
        {
            agreed?.Invoke();
            offer.Buy(amount, coupon);
        }

        return windows.ShowBuyItemPopup(new BuyOffer(offer.m_rewardType, offer.m_rewardTypeID, offer.m_needType, (int)offer.m_itemCost)
        {
            Name = offer.GetTitle(), Desc = DescOf(offer), Picture = offer.m_itemImgDesc, MoneyId = offer.m_needId,
            OldPrice = offer.Saving > 0 ? (int)offer.m_originalCost : 0, Saving = offer.Saving,
            Most = Math.Min(CCashShop.Instance.GetLeft(offer), SIZE_DEFINE.MAX_BUY_AMOUNT),
            IsCountable = offer.IsCountable(), Buy = amount => Buy(amount, coupon: null), BuyWithCoupon = offer.TakesCoupons() ? Buy : null,
        }, template);
    }

    /// <summary>Null for the thing's own words.</summary>
    static string? DescOf(CCashShopItemData offer) =>
        offer.GetBonusText() is { Length: > 0 } bonus ? $"{CTextData.GetText(offer.m_itemDesc)} {bonus}".Trim()
        : offer.m_itemDesc == "" ? null : CTextData.GetText(offer.m_itemDesc);

    /// <summary>For what has no price, and of which there is one.</summary>
    public static UIPopupBase? ShowPopupShopConfirm(this UIWindowManager windows, CCashShopItemData item, string title, string message,
        Action confirmCallback) => windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_SHOP_POPUP", new Metadata
        {
            { nameof(CCashShopItemData), item }, { UIWindowBase.RESERVED_WORD_TITLE, title },
            { UIWindowBase.RESERVED_WORD_MESSAGE, message }, { UIWindowBase.RESERVED_WORD_CONFIRM_CALLBACK, confirmCallback },
        });
}
