namespace Plumefrolic;

/// <summary>The phases of a fair. In CLOSE_READY its games are closed, but its stall still accepts tokens.</summary>
public enum eEVENTMODE_STATE
{
    OPEN_READY,
    OPEN,
    CLOSE_READY,
    CLOSE,
    MAX,
}
