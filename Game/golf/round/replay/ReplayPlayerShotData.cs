using System.Numerics;

namespace Plumefrolic;

/// <summary>A recorded shot: the strike and its result.</summary>
public sealed class ReplayPlayerShotData
{
    /// <summary>Seconds after the address.</summary>
    public float Time { get; set; }

    /// <summary>
    /// The wind speed for the ball in metres per second. It is recorded because the golfer's reduction isn't known later. Negative if it
    /// wasn't recorded.
    /// </summary>
    public float WindSpeed { get; set; } = -1f;

    /// <summary>In degrees, like the hole's.</summary>
    public float WindAngle { get; set; }

    public SHOT_INFO1 ShotInfo1 { get; set; } = new();

    public SHOT_INFO_EX ShotInfoEx { get; set; } = new();

    public Vector3 BallPosition => new(ShotInfo1.ballposx, ShotInfo1.ballposy, ShotInfo1.ballposz);

    public Vector3 TargetBallPosition => new(ShotInfo1.balldstx, ShotInfo1.balldsty, ShotInfo1.balldstz);

    // These are methods because all properties are saved in the recording

    /// <summary>Where the ball came to rest.</summary>
    public Vector3 GetRestPosition() => new(ShotInfoEx.ballresultx, ShotInfoEx.ballresulty, ShotInfoEx.ballresultz);

    /// <summary>Null if it wasn't recorded.</summary>
    public ShotWind? GetWind() => WindSpeed >= 0f ? new ShotWind(CTerrain.CalcWindDirection((int)WindAngle), WindSpeed) : null;

    public void CopyShotInfo(SHOT_INFO1 shot) => PacketSerializer.Copy(shot, ShotInfo1);

    public void CopyShotInfoEX(SHOT_INFO_EX shot) => PacketSerializer.Copy(shot, ShotInfoEx);
}
