using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>What is known of a struck ball in this frame.</summary>
/// <param name="Position">The point to watch. A ball in the cup is watched at the rim, and one above the lagoon's second whirl at that
/// whirl.</param>
/// <param name="Time">The seconds of its flight, now and in the previous frame.</param>
/// <param name="IsEndKnown">Whether the whole path of the ball is known, and with it the place where it will rest.</param>
/// <param name="BounceTime">When the ball first lands, once that is known.</param>
/// <param name="DegreesRight">The ball's offset from the middle of the picture, in degrees to the right and upwards.</param>
readonly record struct BallSnapshot(Vector3 Position, float Time, float PreviousTime, bool IsEndKnown, float? BounceTime,
    float DegreesRight, float DegreesUp)
{
    const float SettlingTime = 0.2f;

    public bool HasBounced => Time > BounceTime;

    /// <summary>Whether it has bounced, stays where it fell, or was thrown up by a jelly.</summary>
    public bool HasLanded =>
        HasBounced || IsSettling || CPhysics.Instance.m_fJellyUpBoundTime is > 0f and var jellyTime && Time >= jellyTime;

    /// <summary>Whether the ball is about to rest, so that everything slows down.</summary>
    public bool IsSettling => RestsWithin(SettlingTime);

    /// <summary>Whether the ball rests within the given time.</summary>
    public bool RestsWithin(float seconds) => IsEndKnown && Time > CPhysics.Instance.m_fBallTraceTime - seconds;

    /// <summary>Whether the ball has reappeared elsewhere in this frame, without a path that the camera could follow.</summary>
    public bool HasTeleported => Time > PreviousTime && CPhysics.Instance.HasTeleportedSince(PreviousTime);

    /// <summary>Whether this time of the flight was reached in this frame.</summary>
    public bool HasJustReached(float time) => PreviousTime < time && Time >= time;

    /// <param name="previousTime">The time of the flight in the previous frame.</param>
    public static BallSnapshot Create(CPlayer golfer, float previousTime)
    {
        CPhysics physics = CPhysics.Instance;
        CTerrain terrain = CTerrain.Instance;
        Vector3 point = physics.SecondWhirlPosition ?? golfer.GetBallPos();
        if (CUtil.GetDistXZ(point, terrain.GetHolePos()) < HOLE_RADIUS_OUTER)
        {
            if (physics.IsAfterHoleBottomBound()) point = terrain.GetHolePos();
            point.Y = terrain.GetHoleHeightOut() + BALL_RADIUS;
        }
        CameraManager cameraManager = RoundCamera;
        Vector3 cameraDirection = cameraManager.m_sCurLookVector;
        Vector3 direction = BallMaths.Unit(point - cameraManager.m_sCurPos);
        float degreesRight = Turn.Angle(cameraDirection with { Y = 0f }, direction with { Y = 0f });
        if (cameraDirection.Z * direction.X - cameraDirection.X * direction.Z < 0f) degreesRight = -degreesRight;
        bool isStruck = golfer.IsBallStruck;
        float? bounceTime = isStruck && physics.m_nBallTerrainBoundCount > 0 ? physics.GetFirstTerrainBoundTime() : null;
        return new BallSnapshot(point, isStruck ? physics.GetCurTime() : 0f, previousTime, isStruck && physics.m_bBallTraceEnd, bounceTime,
            degreesRight, GetPitch(direction) - GetPitch(cameraDirection));
    }

    public static float GetPitch(Vector3 direction) => MathF.Asin(Math.Clamp(direction.Y, -1f, 1f)) * R2D;
}
