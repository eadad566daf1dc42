namespace Plumefrolic;

/// <summary>The windows of packages, and the way from them to the purchase.</summary>
static class PackageWindows
{
    /// <summary>Each kind of package has a window of its own, and so has what the player has earned.</summary>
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

    /// <summary>The one that is open; null if none is.</summary>
    public static UIPopupBase? GetPackage(this UIWindowManager windows) =>
        windows.GetPopupInfo(UIWindowBase.EnumUIWindowType.menuPopup).PopupList
            .Find(static popup => popup is UI_PackagePopup or UI_PackagePeriod);

    /// <summary>Gems for what comes only so often are asked for once more.</summary>
    static bool AsksAgain(CCashShopItemData offer) => offer.m_needType == eITEM_TYPE.CASH
        && (offer is { m_accountLimit: > 0 } or { m_buyHourLimit: > 0 } || offer.m_rewardType == eITEM_TYPE.GRADEUP);

    /// <param name="bought">Comes before the purchase.</param>
    public static void AskForPackage(this UIWindowManager windows, CCashShopItemData offer, Action? bought)
    {
        bool asksAgain = AsksAgain(offer);
        if (!(asksAgain ? offer.IsAffordable() : offer.GetOwnedMoney() >= offer.m_itemCost)) windows.ShowNeedMoney(offer);
        else if (Bag.IsFullWarningByItemIDX(offer.m_rewardTypeID, offer.m_rewardType)) return;
        else if (asksAgain) windows.ShowGachaBuyConfirm(offer, bought);
        else
        {
            bought?.Invoke();
            offer.Buy(1);
        }
    }
}
