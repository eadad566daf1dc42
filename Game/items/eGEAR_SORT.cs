namespace Q4;

/// <summary>The possible orders of the bag.</summary>
public enum eGEAR_SORT
{
    GET_ORDER,
    ENCHANT,
    RANK,
    PERFORMANCE,
    NONE,
}
