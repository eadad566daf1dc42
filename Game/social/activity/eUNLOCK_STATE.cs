namespace Plumefrolic;

/// <summary>How far a place of the campus is open.</summary>
public enum eUNLOCK_STATE
{
    LOCKED,

    /// <summary>It can open as soon as the player has seen it happen.</summary>
    UNLOCK_EFFECT,
    UNLOCKED,
    MAX,
}
