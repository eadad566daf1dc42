namespace NetMessage;

/// <summary>The kind of an offer.</summary>
public enum eSHOP_CATEGORY
{
    NONE = 0,
    BOX = 1,
    BOX_TUTO = 2,
    PACKAGE = 3,
    PRODUCT = 4,
    DAILY = 5,
    ETC = 6,
    BOX_COSTUME = 7,
    SET = 8,
    EVENT = 9,
    MODE_SHOP = 10,
    MILEAGE = 11,
    CONDITION = 12,
    EVENT_MODE = 13,
    CLUB = 14,
    BOX_FIRST = 15,
    BOX_FREE = 16,
    SPECIAL_SHOP = 17,
    FRIENDSHIP = 18,
    BOX_COSTUME_FIRST = 19,
}
