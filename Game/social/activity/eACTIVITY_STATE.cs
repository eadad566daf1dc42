namespace Plumefrolic;

/// <summary>The state of a job on the campus.</summary>
public enum eACTIVITY_STATE
{
    NONE,
    ENTER_ACTIVITY,
    ACTIVITY,
    COMPLETE,
    MAX,
}
