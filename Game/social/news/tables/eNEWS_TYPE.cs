namespace Q4;

/// <summary>Whether a piece of news has the page to itself.</summary>
public enum eNEWS_TYPE
{
    MAIN,
    SUB,
}
