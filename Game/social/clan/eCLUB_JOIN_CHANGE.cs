namespace Plumefrolic;

/// <summary>What changes about who may join a clan.</summary>
public enum eCLUB_JOIN_CHANGE : byte
{
    SCORE,
    OPTION,
}
