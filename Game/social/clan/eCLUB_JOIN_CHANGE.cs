namespace Plumefrolic;

/// <summary>The rule for joining a clan that is changed.</summary>
public enum eCLUB_JOIN_CHANGE : byte
{
    SCORE,
    OPTION,
}
