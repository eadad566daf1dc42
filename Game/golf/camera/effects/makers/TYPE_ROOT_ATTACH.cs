namespace Q4.effect;

/// <summary>What an effect can be attached to.</summary>
public enum TYPE_ROOT_ATTACH
{
    BALL = 0,
    BALL_TRAIL = 1,

    /// <summary>Where the ball is struck, turned towards the aim.</summary>
    BALL_SOURCE = 2,
    BALL_SHADOW = 3,
    HOLE = 4,

    /// <summary>Like <see cref="BALL_SOURCE"/>, on the tee.</summary>
    TEE = 5,

    /// <summary>The golfer, or one of its joints, whose name follows after a slash.</summary>
    PLAYER_ROOT = 6,

    /// <summary>The same for the caddie.</summary>
    CADDIE_ROOT = 7,

    /// <summary>Nothing: the effect stays where it started.</summary>
    MAX = 8,
}
