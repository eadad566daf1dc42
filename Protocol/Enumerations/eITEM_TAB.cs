namespace NetMessage;

/// <summary>The tab that shows an offer.</summary>
public enum eITEM_TAB : byte
{
    NONE = 0,
    BOX_PREMIUM = 1,
    BOX_GOLD = 2,
    PACKAGE_HOT = 3,
    PACKAGE_BENEFIT = 4,
    PACKAGE_EVENT = 5,
    DAILY_SHOP = 6,
    PRODUCT_CASH = 7,
    PRODUCT_KEY = 8,
    PRODUCT_GOLD = 9,
    ETC_SPEND = 10,
    ETC_BUFF = 11,
    BOX_COSTUME = 12,
    SET = 13,
    TEAM_MATCH = 14,
    MILEAGE_SHOP = 15,
    CLUB_SHOP = 16,
    SPECIAL_SHOP_1 = 17,
    SPECIAL_SHOP_2 = 18,
    SPECIAL_SHOP_3 = 19,
    FRIENDSHIP_SHOP = 20,
    BOX_ROTATIONGEARBOX = 21,
    MAX = 22,
}
