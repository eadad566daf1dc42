namespace Plumefrolic;

/// <summary>The state of a place or a job on the campus.</summary>
public enum eUNLOCK_STATE
{
    LOCKED,

    /// <summary>Ready to open, once the player has seen it happen.</summary>
    UNLOCK_EFFECT,
    UNLOCKED,
    MAX,
}
