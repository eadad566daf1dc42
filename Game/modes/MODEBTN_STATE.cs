namespace Plumefrolic;

/// <summary>How far a way to play is open.</summary>
public enum MODEBTN_STATE
{
    NOT_OPEN,

    /// <summary>The player has come far enough; the lock is still there.</summary>
    WAIT_TOUCH,
    OPEN,
}
