using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>What is known of a struck ball in this frame.</summary>
/// <param name="Place">Where it is watched: in the cup, that is at its rim, and above a whirl, at that.</param>
/// <param name="Time">Seconds of its flight, and those of the frame before.</param>
/// <param name="BounceTime">When it comes down first, once that is known.</param>
/// <param name="Aside">How far it is from the middle of the picture, in degrees to the right and up.</param>
readonly record struct BallSight(Vector3 Place, float Time, float Before, bool KnowsEnd, float? BounceTime, float Aside, float Above)
{
    const float SlackSeconds = 0.2f;

    public bool HasBounced => Time > BounceTime;

    /// <summary>The same, or it stays where it falls, or a jelly has thrown it up.</summary>
    public bool HasLanded => HasBounced || IsSettling || CPhysics.Instance.m_fJellyUpBoundTime is > 0f and var thrown && Time >= thrown;

    /// <summary>The ball is about to rest: everything slows down.</summary>
    public bool IsSettling => IsEnding(SlackSeconds);

    /// <summary>Whether it has no more than so many seconds to go.</summary>
    public bool IsEnding(float seconds) => KnowsEnd && Time > CPhysics.Instance.m_fBallTraceTime - seconds;

    /// <summary>Whether it has come out elsewhere in this frame, without a way that the eye could follow.</summary>
    public bool HasLeapt => Time > Before && CPhysics.Instance.HasLeaptSince(Before);

    /// <summary>Whether this moment of the flight came in this frame.</summary>
    public bool Passes(float time) => Before < time && Time >= time;

    /// <param name="before">The flight's time when the ball was last looked at.</param>
    public static BallSight Now(CPlayer golfer, float before)
    {
        CPhysics physics = CPhysics.Instance;
        CTerrain terrain = CTerrain.Instance;
        Vector3 place = physics.SecondWhirl ?? golfer.GetBallPos();
        if (CUtil.GetDistXZ(place, terrain.GetHolePos()) < HOLE_RADIUS_OUTER)
        {
            if (physics.IsAfterHoleBottomBound()) place = terrain.GetHolePos();
            place.Y = terrain.GetHoleHeightOut() + BALL_RADIUS;
        }
        CameraManager eye = Eye;
        Vector3 look = eye.m_sCurLookVector;
        Vector3 direction = BallMaths.Unit(place - eye.m_sCurPos);
        float side = Turn.Angle(look with { Y = 0f }, direction with { Y = 0f });
        if (look.Z * direction.X - look.X * direction.Z < 0f) side = -side;
        bool flies = golfer.IsBallStruck;
        return new BallSight(place, flies ? physics.GetCurTime() : 0f, before, flies && physics.m_bBallTraceEnd,
            flies && physics.m_nBallTerrainBoundCount > 0 ? physics.GetFirstTerrainBoundTime()
                : null, side, Pitch(direction) - Pitch(look));
    }

    public static float Pitch(Vector3 direction) => MathF.Asin(Math.Clamp(direction.Y, -1f, 1f)) * R2D;
}
