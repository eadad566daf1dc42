namespace Plumefrolic;

/// <summary>A shot as a story tells it: how the ball leaves the club, how the swing is seen, and from where.</summary>
public sealed record CinemaShot
{
    /// <summary>Metres per millisecond.</summary>
    public required float ShotSpeed { get; init; }

    public float YAngle { get; init; }

    public float XZAngle { get; init; }

    public float TopSpin { get; init; }

    public float SideSpin { get; init; }

    /// <summary>The moment of the swing, in seconds, with which the scene begins.</summary>
    public float SwingSkipTime { get; init; }

    public float SwingSpeed { get; init; } = 1f;

    /// <summary>How fast the flight is shown; 0 stands for as it is.</summary>
    public float ShotReplaySpeed { get; init; } = 1f;

    /// <summary>How fast all is shown that follows the strike.</summary>
    public float SpeedAfterStrike => ShotReplaySpeed > 0f ? ShotReplaySpeed : 1f;

    public eIMPACT_ZONE ImpactZone { get; init; }

    public IMPACTCAMERASET ShotCameraSet { get; init; }

    /// <summary>The place from which the ball's fall is watched; -1 leaves the choice.</summary>
    public int BallDropCameraSite { get; init; } = -1;

    public CinemaShotEffect ShotEffect { get; init; }

    /// <summary>The stroke counts: the round goes on from where the ball comes to rest.</summary>
    public bool GameShot { get; init; }

    /// <summary>The ball is struck at once.</summary>
    public bool NoAnimation { get; init; }
}
