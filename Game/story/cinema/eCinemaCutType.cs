namespace Plumefrolic;

/// <summary>The kind of a cut in a staged scene.</summary>
public enum eCinemaCutType
{
    /// <summary>None: the next one follows at once.</summary>
    NULL = 0,
    CAMERA = 1,

    /// <summary>The next one appears beside it before it ends.</summary>
    DIVISION_CAMERA = 2,

    /// <summary>Moves around the golfer, wherever the golfer stands.</summary>
    PLAYER_CAMERA = 3,
    SHOT = 4,
    PLAYER_CEREMONY = 5,
    DEFAULT = 6,
}
