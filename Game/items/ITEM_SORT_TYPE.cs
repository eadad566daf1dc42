namespace Q4;

/// <summary>Special gear counts as a piece of any set.</summary>
public enum ITEM_SORT_TYPE
{
    COMMON,
    SPECIAL,
    MAX,
}
