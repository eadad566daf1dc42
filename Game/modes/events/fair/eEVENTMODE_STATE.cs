namespace Plumefrolic;

/// <summary>How far a fair is. While it is being taken down, its stall still swaps tokens.</summary>
public enum eEVENTMODE_STATE
{
    OPEN_READY,
    OPEN,
    CLOSE_READY,
    CLOSE,
    MAX,
}
