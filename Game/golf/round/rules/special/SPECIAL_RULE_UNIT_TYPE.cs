namespace Plumefrolic;

/// <summary>How the number of a special rule is meant.</summary>
public enum SPECIAL_RULE_UNIT_TYPE
{
    COUNT = 0,

    /// <summary>For everything that fits its condition.</summary>
    MULTI_COUNT = 1,

    /// <summary>Percent of what there is.</summary>
    RATE = 2,
}
