namespace Plumefrolic;

/// <summary>The windows of packages, and the steps from them to a purchase.</summary>
static class PackageWindows
{
    /// <summary>Opens the window of a package. Each kind has its own, and so do earned offers.</summary>
    public static UIPopupBase? ShowPackage(this UIWindowManager windows, CCashShopItemData offer) => offer.m_rewardType switch
    {
        eITEM_TYPE.GRADEUP => windows.ShowGradeAchievePackageBuy(offer),
        eITEM_TYPE.PERIOD => windows.ShowPeriodPackageBuy(offer),
        _ => Offers.FindByGoods(offer.m_itemID) is { } earned ? windows.ShowPopupConditionPackage(earned) : windows.ShowPackageBuy(offer),
    };

    public static UIPopupBase? ShowPackageBuy(this UIWindowManager windows, CCashShopItemData offer) =>
        Show(windows, "UI_PopupPackage", offer);

    public static UIPopupBase? ShowGradeAchievePackageBuy(this UIWindowManager windows, CCashShopItemData offer) =>
        Show(windows, "UI_PopupPackage_Grade", offer);

    public static UIPopupBase? ShowPeriodPackageBuy(this UIWindowManager windows, CCashShopItemData offer) =>
        Show(windows, "UI_PopupPackage_Monthly", offer);

    static UIPopupBase? Show(UIWindowManager windows, string template, CCashShopItemData offer) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, template, new Metadata { { "cashShopItemData", offer } });

    /// <summary>The open package window; null if there is none.</summary>
    public static UIPopupBase? GetPackage(this UIWindowManager windows) =>
        windows.GetPopupInfo(UIWindowBase.EnumUIWindowType.menuPopup).PopupList
            .Find(static popup => popup is UI_PackagePopup or UI_PackagePeriod);

    /// <summary>Whether the purchase must be confirmed: it costs gems, and is limited.</summary>
    static bool NeedsConfirmation(CCashShopItemData offer) => offer.m_needType == eITEM_TYPE.CASH
        && (offer is { m_accountLimit: > 0 } or { m_buyHourLimit: > 0 } || offer.m_rewardType == eITEM_TYPE.GRADEUP);

    /// <param name="beforePurchase">Called before the purchase.</param>
    public static void AskForPackage(this UIWindowManager windows, CCashShopItemData offer, Action? beforePurchase)
    {
        bool needsConfirmation = NeedsConfirmation(offer);
        if (!(needsConfirmation ? offer.IsAffordable() : offer.GetOwnedMoney() >= offer.m_itemCost)) windows.ShowNeedMoney(offer);
        else if (Inventory.IsFullWarningByItemIDX(offer.m_rewardTypeID, offer.m_rewardType)) return;
        else if (needsConfirmation) windows.ShowGachaBuyConfirm(offer, beforePurchase);
        else
        {
            beforePurchase?.Invoke();
            offer.Buy(1);
        }
    }
}
