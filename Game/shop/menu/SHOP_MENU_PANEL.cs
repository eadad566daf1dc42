namespace Plumefrolic;

/// <summary>The shelves behind the counter.</summary>
public enum SHOP_MENU_PANEL
{
    PACKAGE_MENU,
    CASH_MENU,
    GOLD_MENU,
    TICKET_MENU,
    STORE_MENU,
    MAX,
}
