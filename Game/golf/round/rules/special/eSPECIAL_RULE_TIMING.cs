namespace Plumefrolic;

/// <summary>How long something that a rule gives lasts.</summary>
public enum eSPECIAL_RULE_TIMING : byte
{
    NONE = 0,
    HOLE = 1,
    SHOT = 2,
    ROUND = 3,
}
