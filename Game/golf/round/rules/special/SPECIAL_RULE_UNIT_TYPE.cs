namespace Plumefrolic;

/// <summary>How the number of a special rule is meant.</summary>
public enum SPECIAL_RULE_UNIT_TYPE
{
    COUNT = 0,

    /// <summary>Once for everything that fits the condition.</summary>
    MULTI_COUNT = 1,

    /// <summary>A percentage of the current value.</summary>
    RATE = 2,
}
