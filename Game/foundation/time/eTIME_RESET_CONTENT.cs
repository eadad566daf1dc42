namespace Q4;

/// <summary>Content that resets at a fixed time of the day or week.</summary>
public enum eTIME_RESET_CONTENT
{
    DAILY_MISSION,
    DAILY_LOGIN,
    SHOP,
    MINIGAME,
    HOLE_IN_ONE,
    BP_DAILY_MISSION,
    WEEKLY_MISSION,
    GACHA_POINT,
    COSTUME_GACHA_POINT,
}
