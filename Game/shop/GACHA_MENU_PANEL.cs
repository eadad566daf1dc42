namespace Plumefrolic;

/// <summary>The tabs of the shop.</summary>
public enum GACHA_MENU_PANEL
{
    CLASH_BOX,
    PACKAGE,
    MONEY,
    MILEAGE,
    ONEDAY,
    SPENDBUFF,
    EVENT,
    MAX,
}
