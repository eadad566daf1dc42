namespace Q4;

/// <summary>The design of a day on the login reward board.</summary>
public enum eATTENDITEM_TYPE
{
    NORMAL,
    SPECIAL,
    SPECIAL_5,
    BEST,
    MAX,
}
