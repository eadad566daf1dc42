namespace NetMessage;

/// <summary>What exactly a mission of a kind counts.</summary>
public enum eMISSION_SUBTYPE : byte
{
    COMPLETE,
    PLAY,
    WIN,
    BUY,
    LVUP,
    MADE,
    GET,
    GRADE,
    NORMAL,
    PREMIUM,
    RARE,
    EPIC,
    LEGENDARY,
    ULTIMATE,
    DAILY_SHOP_REWARD,
    MATCH_MODE,
    TEAMMATCH,
    MOVE,
}
