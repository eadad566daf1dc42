namespace Q4;

/// <summary>What the player is waiting for.</summary>
public enum LOADING_STATE
{
    BUILT_IN_CONTENT,

    /// <summary>Anything but a round.</summary>
    INGAME_OUTSIDE,
    ENTER_INGAME,
    HOLE_MOVE,
    HOLE_END,
    EXIT_INGAME,
    MAX,
}
