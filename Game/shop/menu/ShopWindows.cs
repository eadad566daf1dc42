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
}
