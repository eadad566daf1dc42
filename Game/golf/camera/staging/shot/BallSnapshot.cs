using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>What is known of a struck ball in this frame.</summary>
/// <param name="Place">The point to watch. A ball in the cup is watched at the rim, and one above the lagoon's second whirl at that
/// whirl.</param>
/// <param name="Time">The seconds of its flight, now and in the previous frame.</param>
/// <param name="KnowsEnd">Whether the whole path of the ball is known, and with it the place where it will rest.</param>
/// <param name="BounceTime">When the ball first lands, once that is known.</param>
/// <param name="Aside">The ball's offset from the middle of the picture, in degrees to the right and upwards.</param>
readonly record struct BallSnapshot(Vector3 Place, float Time, float Before, bool KnowsEnd, float? BounceTime, float Aside, float Above)
{
    const float SlackSeconds = 0.2f;

    public bool HasBounced => Time > BounceTime;

    /// <summary>Whether it has bounced, stays where it fell, or was thrown up by a jelly.</summary>
    public bool HasLanded => HasBounced || IsSettling || CPhysics.Instance.m_fJellyUpBoundTime is > 0f and var thrown && Time >= thrown;

    /// <summary>Whether the ball is about to rest, so that everything slows down.</summary>
    public bool IsSettling => IsEnding(SlackSeconds);

    /// <summary>Whether the ball rests within the given time.</summary>
    public bool IsEnding(float seconds) => KnowsEnd && Time > CPhysics.Instance.m_fBallTraceTime - seconds;

    /// <summary>Whether the ball has reappeared elsewhere in this frame, without a path that the camera could follow.</summary>
    public bool HasTeleported => Time > Before && CPhysics.Instance.HasTeleportedSince(Before);

    /// <summary>Whether this time of the flight was reached in this frame.</summary>
    public bool Passes(float time) => Before < time && Time >= time;

    /// <param name="before">The time of the flight in the previous frame.</param>
    public static BallSnapshot Now(CPlayer golfer, float before)
    {
        CPhysics physics = CPhysics.Instance;
        CTerrain terrain = CTerrain.Instance;
        Vector3 point = physics.SecondWhirl ?? golfer.GetBallPos();
        if (CUtil.GetDistXZ(point, terrain.GetHolePos()) < HOLE_RADIUS_OUTER)
        {
            if (physics.IsAfterHoleBottomBound()) point = terrain.GetHolePos();
            point.Y = terrain.GetHoleHeightOut() + BALL_RADIUS;
        }
        CameraManager eye = Eye;
        Vector3 look = eye.m_sCurLookVector;
        Vector3 direction = BallMaths.Unit(point - eye.m_sCurPos);
        float side = Turn.Angle(look with { Y = 0f }, direction with { Y = 0f });
        if (look.Z * direction.X - look.X * direction.Z < 0f) side = -side;
        bool flies = golfer.IsBallStruck;
        return new BallSnapshot(point, flies ? physics.GetCurTime() : 0f, before, flies && physics.m_bBallTraceEnd,
            flies && physics.m_nBallTerrainBoundCount > 0 ? physics.GetFirstTerrainBoundTime()
                : null, side, Pitch(direction) - Pitch(look));
    }

    public static float Pitch(Vector3 direction) => MathF.Asin(Math.Clamp(direction.Y, -1f, 1f)) * R2D;
}
