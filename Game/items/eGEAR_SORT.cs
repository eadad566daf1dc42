namespace Q4;

/// <summary>What comes first in the bag.</summary>
public enum eGEAR_SORT
{
    GET_ORDER,
    ENCHANT,
    RANK,
    PERFORMANCE,
    NONE,
}
