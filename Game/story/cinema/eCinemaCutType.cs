namespace Plumefrolic;

/// <summary>What a picture of a staged scene is.</summary>
public enum eCinemaCutType
{
    /// <summary>None: the next one follows at once.</summary>
    NULL = 0,
    CAMERA = 1,

    /// <summary>The next one comes beside it before it ends.</summary>
    DIVISION_CAMERA = 2,

    /// <summary>Moves about the golfer, wherever that stands.</summary>
    PLAYER_CAMERA = 3,
    SHOT = 4,
    PLAYER_CEREMONY = 5,
    DEFAULT = 6,
}
