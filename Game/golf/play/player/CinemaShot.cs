namespace Plumefrolic;

/// <summary>A shot in a story scene: how the ball is struck, and how the swing is shown.</summary>
public sealed record CinemaShot
{
    /// <summary>Metres per millisecond.</summary>
    public required float ShotSpeed { get; init; }

    public float YAngle { get; init; }

    public float XZAngle { get; init; }

    public float TopSpin { get; init; }

    public float SideSpin { get; init; }

    /// <summary>The time in the swing, in seconds, at which the scene starts.</summary>
    public float SwingSkipTime { get; init; }

    public float SwingSpeed { get; init; } = 1f;

    /// <summary>The playback speed of the flight; 0 for normal speed.</summary>
    public float ShotReplaySpeed { get; init; } = 1f;

    /// <summary>The playback speed of everything after the strike.</summary>
    public float SpeedAfterStrike => ShotReplaySpeed > 0f ? ShotReplaySpeed : 1f;

    public eIMPACT_ZONE ImpactZone { get; init; }

    public IMPACTCAMERASET ShotCameraSet { get; init; }

    /// <summary>The place from which the descent is watched; -1 to choose it automatically.</summary>
    public int BallDropCameraSite { get; init; } = -1;

    public CinemaShotEffect ShotEffect { get; init; }

    /// <summary>Whether the stroke counts, so that the round continues from where the ball stops.</summary>
    public bool GameShot { get; init; }

    /// <summary>Whether the ball is struck without a swing.</summary>
    public bool NoAnimation { get; init; }
}
