namespace Q4;

/// <summary>The formats in which screens show the remaining time.</summary>
public enum eTIME_FORMAT
{
    MODE_COMMON = 0,
    TYPE_COLON = 1,
    FRIEND_CONNECT = 2,
    BUY_REMAIN = 3,
    MODE_NEARPIN_SEASONEND = 4,
    TIME_EVENT = 5,
    PACKAGE_BUY_REMAIN = 6,
    REMAIN_OPEN = 7,
    BUY_REMAIN_SHORT = 8,
    REMAIN_TIME = 9,
    CLAN_WAR_MAIN_REMAIN = 10,
}
