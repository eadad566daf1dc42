namespace Plumefrolic;

/// <summary>How long the effect of a special rule lasts.</summary>
public enum eSPECIAL_RULE_TIMING : byte
{
    NONE = 0,
    HOLE = 1,
    SHOT = 2,
    ROUND = 3,
}
