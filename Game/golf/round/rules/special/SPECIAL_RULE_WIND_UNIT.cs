namespace Plumefrolic;

/// <summary>What a rule does to the wind before each stroke.</summary>
public enum SPECIAL_RULE_WIND_UNIT
{
    /// <summary>The wind changes direction.</summary>
    CHANGE = 0,
    INTENSITY = 1,
    NO_WIND = 2,
}
