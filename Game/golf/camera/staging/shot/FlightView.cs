using System.Numerics;

namespace Plumefrolic;

/// <summary>Watches the ball's descent from one place beside its path, until the camera follows it.</summary>
sealed class FlightView : ShotView
{
    /// <summary>Metres by which a camera beside the cup moves back for a putt.</summary>
    const float DrawBack = 0.2f;

    /// <summary>The longest time in seconds for which the ball may be hidden.</summary>
    const float MaxHiddenDuration = 0.3f;

    /// <summary>Metres from the camera beyond which a ball that lands short would be too small when it rests.</summary>
    const float FarRest = 12f;

    static readonly string[] CamWhooshes = ["SE_Play_CamWhoosh01", "SE_Play_CamWhoosh02", "SE_Play_CamWhoosh03"];

    readonly BALLDROPCAMERASTARTCHASEPIVOT chaseRule = BALLDROPCAMERASTARTCHASEPIVOT.DOT;
    readonly float chaseValue = 0.7f;
    readonly Vector3 start;
    float hidden;

    public FlightView(ShotCamera shot, CPlayer golfer, in BallSnapshot ball) : base(shot)
    {
        IMPACTCAMERASET set = shot.Set;
        if (shot.Type == IMPACTCAMERATYPE.APPROACH && set != IMPACTCAMERASET.APPROACH_A03) Eye.SetFOV(CameraDirection.ImpactApproachFlyFOV);
        if (set == IMPACTCAMERASET.PUTT_A04) shot.StartZoom(new Zoom(20f, 0.01f, AfterStrike: true), from: 30f);
        else if (set == IMPACTCAMERASET.PUTT_B01) shot.StartZoom(new Zoom(30f, 0.003f), from: 35f);
        // these continue from the current position
        if (set is IMPACTCAMERASET.APPROACH_A03 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08) return;
        shot.Cut();
        shot.MoveBesideFlight(golfer, ball);
        if (shot.Site is { } site) (chaseRule, chaseValue) = (site.StartChasePivot, site.StartChaseValue);
        golfer.MakeOpaque();
        ShotCamera.LookAtPos(shot.Framing.Target(golfer, ball));
        start = Eye.m_sCurPos;
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.FLY;

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        Shot.StepZoom(ball, seconds);
        PassTheTop(ball);
        if (Shot.Set == IMPACTCAMERASET.PUTT_A02)
            Shot.SpringPos(start + BallMaths.Unit(start - golfer.m_sBallSourcePosition) * DrawBack, seconds);
        if (Shot.Set != IMPACTCAMERASET.PUTT_B01 && (golfer.IsBallStruck || Shot.Set != IMPACTCAMERASET.PUTT_A04))
        {
            Vector3 look = Shot.Framing.Target(golfer, ball);
            bool springs = Shot.Type != IMPACTCAMERATYPE.PUTT || ball.IsSettling
                || Shot.Set is IMPACTCAMERASET.PUTT_A02 or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08;
            if (springs) Shot.SpringLook(look, ball, seconds);
            else ShotCamera.LookAtPos(look);
        }
        if (!golfer.IsBallStruck || !StartsChase(golfer, ball, seconds)) return this;
        return GolferView.Suits(Shot, golfer, ball) ? new GolferView(Shot, golfer, ball) : new ChaseView(Shot, golfer, ball);
    }

    /// <summary>A camera at the highest point of the flight hears the ball rush past and shakes.</summary>
    void PassTheTop(in BallSnapshot ball)
    {
        if (Shot.Site?.XzPivot != BALLDROPCAMERAXZPIVOT.HIGHEST) return;
        float top = CPhysics.Instance.m_nHighestPointIndex * CConst.S_UNIT_SEC;
        if (ball.Passes(top - 1f)) SoundManager.Instance?.PlayGameSE(CamWhooshes[RandomSource.Shared.Range(0, CamWhooshes.Length)], 1f);
        if (ball.Passes(top + 0.05f)) Shot.Staging.Shake(2);
    }

    bool StartsChase(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        if (Shot.Set is IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_B01) return false;
        float away = CUtil.GetDistXZ(Eye.m_sCurPos, ball.Place);
        float ahead = Vector3.Dot(ShotCamera.GetAimDirection(golfer), BallMaths.Unit(ball.Place - Eye.m_sCurPos));
        bool ruled = chaseRule switch
        {
            BALLDROPCAMERASTARTCHASEPIVOT.DOT => ball.HasBounced && ahead > chaseValue,
            BALLDROPCAMERASTARTCHASEPIVOT.APPROACH => away < chaseValue,
            BALLDROPCAMERASTARTCHASEPIVOT.BOUNDTIME => ball.Time > ball.BounceTime + chaseValue,
            _ => ahead > 0f && away > chaseValue,
        };
        if (ruled || IsLost(ball, seconds)) return true;
        switch (Shot.Set)
        {
            case IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 or IMPACTCAMERASET.PUTT_A02:
                Vector3 start = golfer.m_sBallSourcePosition;
                return CUtil.GetDistXZ(start, ball.Place) > CUtil.GetDistXZ(start, CTerrain.Instance.GetHolePos())
                    || away < Shot.Chase.Distance
                    || Vector3.Distance(Eye.m_sCurPos, ball.Place) > FarRest && ball.HasLanded && ball.IsEnding(3f);
            case IMPACTCAMERASET.APPROACH_B01:
                return ball.Time > ball.BounceTime - 0.2f;
            case IMPACTCAMERASET.APPROACH_B02:
                return ball.IsEnding(0.5f);
            case IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08:
                return true;
            default:
                return ball.HasLanded && ball.IsEnding(3f);
        }
    }

    /// <summary>Whether the ball has rolled behind something and stays hidden.</summary>
    bool IsLost(in BallSnapshot ball, float seconds)
    {
        bool unseen = ball.HasBounced && !CameraStand.IsOpen(Eye.m_sCurPos, ball.Place + Vector3.UnitY * CConst.BALL_RADIUS * 0.5f);
        hidden = unseen ? hidden + seconds : 0f;
        return hidden > MaxHiddenDuration;
    }
}
