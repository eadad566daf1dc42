using System.Numerics;

namespace Plumefrolic;

/// <summary>A shot of a staged scene.</summary>
public sealed class CinemaShotData
{
    [ExcelKey("CINEMATIC_SHOT_TABLE ID")] public int id;

    /// <summary>The golfer's position for the shot, and the point that it faces; zero to stay in place.</summary>
    [ExcelKey("POSITION")] public Vector3 position;
    [ExcelKey("TARGET")] public Vector3 target;
    [ExcelKey("SHOT_SPEED")] public float shotSpeed;
    [ExcelKey("ANGLE_Y")] public float angleY;
    [ExcelKey("ANGLE_XZ")] public float angleXZ;
    [ExcelKey("TOP_SPIN")] public float topSpin;
    [ExcelKey("SIDE_SPIN")] public float sideSpin;
    [ExcelKey("SKIP_TIME")] public float skipTime;
    [ExcelKey("SWING_SPEED")] public float swingSpeed;
    [ExcelKey("REPLAY_SPEED")] public float replaySpeed;
    [ExcelKey("IMPACTZONE")] public eIMPACT_ZONE impactZone;
    [ExcelKey("SHOT_EFFECT")] public string shotEffect = "";
    [ExcelKey("GAME_SHOT")] public bool gameShot;
    [ExcelKey("NO_ANIMATION")] public bool noAnimation;

    /// <summary>
    /// The camera set, and the position beside the ball's path, such as "NORMAL_B03/SITE_11". "NULL" leaves either one open.
    /// </summary>
    [ExcelKey("SHOT_CAMERA")] public string shotInfo = "";

    public IMPACTCAMERASET shotCamera => XMLUtil.StringToEnum(shotInfo.Split('/')[0], IMPACTCAMERASET.NONE);

    public BALLDROPCAMERASITE balldropCamera =>
        shotInfo.Split('/') is [_, var site, ..] ? XMLUtil.StringToEnum(site, BALLDROPCAMERASITE.COUNT) : BALLDROPCAMERASITE.COUNT;

    public CinemaShot ToShot() => new()
    {
        ShotSpeed = shotSpeed, YAngle = angleY, XZAngle = angleXZ, TopSpin = topSpin, SideSpin = sideSpin,
        SwingSkipTime = skipTime, SwingSpeed = swingSpeed > 0f ? swingSpeed : 1f, ShotReplaySpeed = replaySpeed,
        ImpactZone = impactZone, ShotCameraSet = shotCamera,
        BallDropCameraSite = balldropCamera == BALLDROPCAMERASITE.COUNT ? -1 : (int)balldropCamera,
        ShotEffect =
            shotEffect switch { "1" => CinemaShotEffect.Trail, "2" => CinemaShotEffect.TrailAndSparks, _ => CinemaShotEffect.None },
        GameShot = gameShot, NoAnimation = noAnimation,
    };
}
