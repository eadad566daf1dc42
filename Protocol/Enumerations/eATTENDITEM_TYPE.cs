namespace Q4;

/// <summary>How a day on a board of presents looks.</summary>
public enum eATTENDITEM_TYPE
{
    NORMAL,
    SPECIAL,
    SPECIAL_5,
    BEST,
    MAX,
}
