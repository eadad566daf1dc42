namespace Plumefrolic;

static class ShopWindows
{
    /// <summary>Leads to a shelf of the shop, also from within it.</summary>
    public static void GoToShelf(this UIWindowManager windows, GACHA_MENU_PANEL department, eITEM_TAB shelf)
    {
        var place = new Metadata { { "menuTab", $"{department}" }, { "TOGGLE", shelf } };
        if (windows.GetMenu<UI_GachaMode>() is { } shop) shop.Turn(place);
        else windows.ChangeMenu(eMENU_MODE.GACHA, place);
    }

    /// <summary>Leads to where gold or gems are sold.</summary>
    public static void GoToMoney(this UIWindowManager windows, eITEM_TYPE money) =>
        windows.GoToShelf(GACHA_MENU_PANEL.MONEY, money == eITEM_TYPE.GOLD ? eITEM_TAB.PRODUCT_GOLD : eITEM_TAB.PRODUCT_CASH);
}
