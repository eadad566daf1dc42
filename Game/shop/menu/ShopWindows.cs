namespace Plumefrolic;

static class ShopWindows
{
    /// <summary>Opens a shelf of the shop, even from within the shop.</summary>
    public static void GoToShelf(this UIWindowManager windows, GACHA_MENU_PANEL department, eITEM_TAB shelf)
    {
        var destination = new Metadata { { "menuTab", $"{department}" }, { "TOGGLE", shelf } };
        if (windows.GetMenu<UI_GachaMode>() is { } shop) shop.OpenDepartment(destination);
        else windows.ChangeMenu(eMENU_MODE.GACHA, destination);
    }

    /// <summary>
    /// Opens the place where gold or gems are sold: their shelf if the player is in the shop with no window in front of it, otherwise a
    /// popup.
    /// </summary>
    public static void GoToMoney(this UIWindowManager windows, eITEM_TYPE money)
    {
        bool isGold = money == eITEM_TYPE.GOLD;
        if (windows.CurrentMenu == eMENU_MODE.GACHA && !windows.ExistPopup)
            windows.GoToShelf(GACHA_MENU_PANEL.MONEY, isGold ? eITEM_TAB.PRODUCT_GOLD : eITEM_TAB.PRODUCT_CASH);
        else windows.ShowCashShop(isGold ? SHOP_MENU_PANEL.GOLD_MENU : SHOP_MENU_PANEL.CASH_MENU);
    }

    public static UIPopupBase? ShowShopSelect(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_SHOPSELECT");

    static void ShowCashShop(this UIWindowManager windows, SHOP_MENU_PANEL panel)
    {
        if (windows.GetPopupInfo(UIWindowBase.EnumUIWindowType.menuPopup).LastPopup is UI_CashShop cashShop) cashShop.ChangePanel(panel);
        else Network.networkInfoHelper.RequestInfos(MenuRoutes.RewardAndPackageRequests,
            () => windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_CashShop), new Metadata { { "SHOP_MENU_PANEL", panel } }));
    }
}
