namespace Plumefrolic;

/// <summary>Whether a stop on the way up is finished, the next one, or still locked.</summary>
public enum STAGE_STATE
{
    NONE,
    OPENED,
    LOCKED,
    CURRENT,
    MAX,
}
