namespace Plumefrolic;

/// <summary>The windows for buying several offers together for gems.</summary>
static class PremiumWindows
{
    public static UIPopupBase? ShowPremiumShop(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PREMIUMSHOP", []);

    /// <param name="popupPremiupShop">The shop's window, which closes when the basket is bought.</param>
    public static UIPopupBase? ShowPremiumBasketPopup(this UIWindowManager windows, UIPopupBase popupPremiupShop) =>
        windows.ShowBackgroundEFfectPopup(PathData.UI_PREFAB_PATH, "UI_PREMIUMSHOP_BUY_POPUP",
            new Metadata { { "premiumShopPopup", popupPremiupShop } });

    public static UIPopupBase? ShowPremiumGachaBoxResult(this UIWindowManager windows, IReadOnlyList<ITEM_INFO> list) =>
        windows.ShowBackgroundEFfectPopup(PathData.UI_PREFAB_PATH, "UI_PREMIUMSHOP_GACHABOXRESULT", new Metadata { { "itemList", list } });

    public static UIPopupBase? ShowPremiumMileagProgressPopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_PREMIUMMILEAGE", []);
}
