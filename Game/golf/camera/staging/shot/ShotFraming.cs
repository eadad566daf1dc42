using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>
/// Decides where the ball appears in the picture, and so what the camera looks at. Both the ball and the ground should be visible.
/// </summary>
sealed class ShotFraming(IMPACTCAMERASET set, GolferCutIn cutIn)
{
    /// <summary>The distance from the cup within which a ball must end for the camera to look at the cup instead.</summary>
    const float MaxCupDistance = 2.5f;

    const float MinPitch = -80f;

    /// <summary>
    /// Degrees above the middle at which a ball is still in the picture. The edge is at 23, but the camera turns with a slight delay.
    /// </summary>
    const float MaxVisibleDegrees = 16f;

    /// <summary>Degrees from the middle at which a ball is still visible in the narrowest view of a putt.</summary>
    const float MaxSideAngle = 12.5f;

    bool isAtCup;

    /// <summary>
    /// Degrees above the middle of the picture: the upper limit for the ball, and the lower limit for the ground below it.
    /// </summary>
    public float MaxBallDegrees { get; set; }
    public float MinGroundDegrees { get; set; }

    /// <summary>Degrees by which the ball is kept to the side.</summary>
    public float SideDegrees { get; set; }

    /// <summary>From now on, the ball is watched from beside its path.</summary>
    public void FrameFlight()
    {
        MaxBallDegrees = set is IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 ? 0f : MaxVisibleDegrees;
        MinGroundDegrees = ShotCameraChoice.GetCameraType(set) switch
        {
            IMPACTCAMERATYPE.APPROACH => -6f,
            IMPACTCAMERATYPE.PUTT => set == IMPACTCAMERASET.PUTT_B01 ? -9f : -3f,
            _ => -12f,
        };
        SideDegrees = 0f;
    }

    /// <param name="minPitch">The lowest pitch of the camera, if it isn't derived from the ground.</param>
    public Vector3 GetLookTarget(CPlayer golfer, in BallSnapshot ball, float? minPitch = null)
    {
        Vector3 cameraPosition = RoundCamera.m_sCurPos;
        Vector3 hole = Terrain.GetHolePos(ball.Position);
        Vector3 target = ball.Position;
        float ground = golfer.IsBallStruck ? CPhysics.Instance.GetCurTerrainHeight() : golfer.m_sBallSourcePosition.Y;
        isAtCup |= ball.IsEndKnown && CUtil.GetDistXZ(target, hole) < HOLE_RADIUS_OUTER
            && Vector3.Distance(CPhysics.Instance.BallStoppedPosition, hole) < MaxCupDistance;
        Vector3 start = golfer.m_sBallSourcePosition;
        bool hasPassedCup = set is IMPACTCAMERASET.PUTT_A01 or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A07
            or IMPACTCAMERASET.PUTT_A08
            // the view is so close or so narrow that the ball would roll out of it
            && CUtil.GetDistXZ(start, target) > CUtil.GetDistXZ(start, hole) + HOLE_RADIUS_OUTER;
        if (CPhysics.Instance.IsTornadoState()) target = hole;
        else if (isAtCup && !hasPassedCup) (target, ground) = (hole + Vector3.UnitY * BALL_RADIUS, hole.Y);
        if (set == IMPACTCAMERASET.PUTT_A04 && !hasPassedCup)
        {
            Vector3 midpoint = (target + hole + BallMaths.Unit(start - hole) * 0.5f) * 0.5f;
            float sideAngle = Turn.Angle((target - cameraPosition) with { Y = 0f }, (midpoint - cameraPosition) with { Y = 0f });
            target = Vector3.Lerp(target, midpoint, MaxSideAngle / MathF.Max(sideAngle, MaxSideAngle));
        }

        // the camera ignores small bounces, but follows a ball that is pulled or thrown high
        float maxBallDegrees = ball.HasBounced ? MathF.Max(MaxBallDegrees, MaxVisibleDegrees) : MaxBallDegrees;
        float ballPitch = MathF.Max(BallSnapshot.GetPitch(BallMaths.Unit(target - cameraPosition)) - cutIn.LimitBallHeight(maxBallDegrees),
            MinPitch);
        float groundPitch = minPitch
            ?? MathF.Max(BallSnapshot.GetPitch(BallMaths.Unit(target with { Y = ground } - cameraPosition)) - MinGroundDegrees, MinPitch);
        float pitch = MathF.Max(ballPitch, groundPitch);
        Vector3 horizontalOffset = Vector3.Transform((target - cameraPosition) with { Y = 0f }, Turn.About(Vector3.UnitY, -SideDegrees));
        return cameraPosition + horizontalOffset + Vector3.UnitY * (CUtil.GetDistXZ(cameraPosition, target) * MathF.Tan(pitch * D2R));
    }
}
