namespace Plumefrolic;

/// <summary>The meaning of a special rule's number.</summary>
public enum SPECIAL_RULE_UNIT_TYPE
{
    COUNT = 0,

    /// <summary>The rule applies once for each match of its condition.</summary>
    MULTI_COUNT = 1,

    /// <summary>A percentage of the current value.</summary>
    RATE = 2,
}
