namespace Q4;

/// <summary>What a touch on a banner opens.</summary>
public enum eBANNER_TYPE
{
    VEXA,
    TIME_LINE,
    MENU,
    POPUP,
    NEWS,
    URL,
    NONE,
}
