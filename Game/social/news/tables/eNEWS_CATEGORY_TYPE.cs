namespace Q4;

/// <summary>Whether a piece of news advertises something.</summary>
public enum eNEWS_CATEGORY_TYPE
{
    NONE,
    AD,
}
