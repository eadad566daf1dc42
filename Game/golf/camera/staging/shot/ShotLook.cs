using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Where in the picture the ball is kept, and so what the eye looks at: ball and ground are both to be seen.</summary>
sealed class ShotLook(IMPACTCAMERASET set, GolferCutIn cutIn)
{
    /// <summary>How near to the cup a ball must end that the eye looks at the cup instead.</summary>
    const float CupInterest = 2.5f;

    const float Steepest = -80f;

    /// <summary>
    /// Degrees above the middle at which a ball is still in the picture: that ends at 23, and the eye turns a little late.
    /// </summary>
    const float Edge = 16f;

    /// <summary>Degrees from the middle at which a ball is still in the narrowest picture of a putt.</summary>
    const float MostAside = 12.5f;

    bool atCup;

    /// <summary>Degrees above the middle of the picture that the ball may reach, and that the ground below it has at least.</summary>
    public float Highest { get; set; }
    public float Lowest { get; set; }

    /// <summary>Degrees by which it is kept aside.</summary>
    public float Aside { get; set; }

    /// <summary>The ball is watched from beside its way from now on.</summary>
    public void WatchFlight()
    {
        Highest = set is IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 ? 0f : Edge;
        Lowest = ShotCameraChoice.TypeOf(set) switch
        {
            IMPACTCAMERATYPE.APPROACH => -6f,
            IMPACTCAMERATYPE.PUTT => set == IMPACTCAMERASET.PUTT_B01 ? -9f : -3f,
            _ => -12f,
        };
        Aside = 0f;
    }

    /// <param name="low">The least pitch of the look, if it isn't found from the ground.</param>
    public Vector3 Target(CPlayer golfer, in BallSight ball, float? low = null)
    {
        Vector3 eye = Eye.m_sCurPos;
        Vector3 hole = CTerrain.Instance.GetHolePos(ball.Place);
        Vector3 target = ball.Place;
        float ground = golfer.IsBallStruck ? CPhysics.Instance.GetCurTerrainHeight() : golfer.m_sBallSourcePosition.Y;
        atCup |= ball.KnowsEnd && CUtil.GetDistXZ(target, hole) < HOLE_RADIUS_OUTER
            && Vector3.Distance(CPhysics.Instance.BallStoppedPosition, hole) < CupInterest;
        Vector3 start = golfer.m_sBallSourcePosition;
        bool leavesCup = set is IMPACTCAMERASET.PUTT_A01 or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08
            // so near, or in so narrow a picture, that it would roll out of that
            && CUtil.GetDistXZ(start, target) > CUtil.GetDistXZ(start, hole) + HOLE_RADIUS_OUTER;
        if (CPhysics.Instance.IsTornadoState()) target = hole;
        else if (atCup && !leavesCup) (target, ground) = (hole + Vector3.UnitY * BALL_RADIUS, hole.Y);
        if (set == IMPACTCAMERASET.PUTT_A04 && !leavesCup)
        {
            Vector3 between = (target + hole + BallMaths.Unit(start - hole) * 0.5f) * 0.5f;
            float aside = Turn.Angle((target - eye) with { Y = 0f }, (between - eye) with { Y = 0f });
            target = Vector3.Lerp(target, between, MostAside / MathF.Max(aside, MostAside));
        }

        // the eye follows no hop, but a ball that is drawn up or thrown high
        float highest = ball.HasBounced ? MathF.Max(Highest, Edge) : Highest;
        float high = MathF.Max(BallSight.Pitch(BallMaths.Unit(target - eye)) - cutIn.Lower(highest), Steepest);
        float least = low ?? MathF.Max(BallSight.Pitch(BallMaths.Unit(target with { Y = ground } - eye)) - Lowest, Steepest);
        float pitch = MathF.Max(high, least);
        Vector3 way = Vector3.Transform((target - eye) with { Y = 0f }, Turn.About(Vector3.UnitY, -Aside));
        return eye + way + Vector3.UnitY * (CUtil.GetDistXZ(eye, target) * MathF.Tan(pitch * D2R));
    }
}
