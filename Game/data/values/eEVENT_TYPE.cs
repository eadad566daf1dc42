namespace Q4;

public enum eEVENT_TYPE : byte
{
    NONE,
    DAILY_LOGIN,
    TIMEEVENT,
    MISSION,
    WORKSHOP,
    WEB,
}
