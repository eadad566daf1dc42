namespace Plumefrolic;

/// <summary>How a stop on the way up stands.</summary>
public enum STAGE_STATE
{
    NONE,
    OPENED,
    LOCKED,
    CURRENT,
    MAX,
}
