namespace Plumefrolic;

/// <summary>The tabs of the counter, the small shop that opens above any menu.</summary>
public enum SHOP_MENU_PANEL
{
    PACKAGE_MENU,
    CASH_MENU,
    GOLD_MENU,
    TICKET_MENU,
    STORE_MENU,
    MAX,
}
