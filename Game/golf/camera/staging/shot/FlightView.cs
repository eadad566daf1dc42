/*
 * Places the camera once in the constructor, then lets Step turn it towards the ball until another
 * view takes over. Step updates zoom, position and direction first and asks ShouldStartChase last,
 * and only once the ball is struck. It returns itself to stay, or a new GolferView or ChaseView to
 * hand over. The shot's camera set, and its site if it has one, decide where the camera starts and
 * which rule ends the view. After construction, hiddenTime is the only field here that changes.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>Watches the ball's descent from one place beside its path, until the camera follows it.</summary>
sealed class FlightView : ShotView
{
    /// <summary>Metres by which a camera beside the cup moves back for a putt.</summary>
    const float RetreatDistance = 0.2f;

    /// <summary>The longest time in seconds for which the ball may be hidden.</summary>
    const float MaxHiddenDuration = 0.3f;

    /// <summary>Metres from the camera beyond which a ball that lands short would be too small when it rests.</summary>
    const float MaxRestDistance = 12f;

    static readonly string[] CamWhooshes = ["SE_Play_CamWhoosh01", "SE_Play_CamWhoosh02", "SE_Play_CamWhoosh03"];

    /// <summary>
    /// These defaults hold for a shot without a site, and for the sets that leave the constructor
    /// early.
    /// </summary>
    readonly BALLDROPCAMERASTARTCHASEPIVOT chaseRule = BALLDROPCAMERASTARTCHASEPIVOT.DOT;
    readonly float chaseValue = 0.7f;
    readonly Vector3 startPosition;
    /// <summary>
    /// Seconds for which the ball has been hidden without a break; a single step with a clear view
    /// resets it.
    /// </summary>
    float hiddenTime;

    public FlightView(ShotCamera shot, CPlayer golfer, in BallSnapshot ball) : base(shot)
    {
        IMPACTCAMERASET set = shot.Set;
        if (shot.Type == IMPACTCAMERATYPE.APPROACH && set != IMPACTCAMERASET.APPROACH_A03)
            RoundCamera.SetFOV(CameraDirection.ImpactApproachFlyFOV);
        if (set == IMPACTCAMERASET.PUTT_A04) shot.StartZoom(new Zoom(20f, 0.01f, AfterStrike: true), from: 30f);
        else if (set == IMPACTCAMERASET.PUTT_B01) shot.StartZoom(new Zoom(30f, 0.003f), from: 35f);
        // these continue from the current position
        if (set is IMPACTCAMERASET.APPROACH_A03 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08) return;
        shot.Cut();
        shot.MoveBesideFlight(golfer, ball);
        if (shot.Site is { } site) (chaseRule, chaseValue) = (site.StartChasePivot, site.StartChaseValue);
        golfer.MakeOpaque();
        ShotCamera.LookAtPos(shot.Framing.GetLookTarget(golfer, ball));
        // Taken after the move, because the retreat in Step is measured from this place.
        startPosition = RoundCamera.m_sCurPos;
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.FLY;

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        Shot.StepZoom(ball, seconds);
        HandleHighestPoint(ball);
        // The target is computed from the fixed start, not the current position, so the camera
        // settles 0.2 m further from the ball's origin instead of backing away without end.
        if (Shot.Set == IMPACTCAMERASET.PUTT_A02)
            Shot.SpringTo(startPosition + BallMaths.Unit(startPosition - golfer.m_sBallSourcePosition) * RetreatDistance, seconds);
        // PUTT_B01 keeps its first direction throughout, and PUTT_A04 keeps it until the strike.
        if (Shot.Set != IMPACTCAMERASET.PUTT_B01 && (golfer.IsBallStruck || Shot.Set != IMPACTCAMERASET.PUTT_A04))
        {
            Vector3 lookTarget = Shot.Framing.GetLookTarget(golfer, ball);
            // A rolling putt is followed exactly, except in the four sets named here; once it
            // settles, the turn is sprung.
            bool turnsSmoothly = Shot.Type != IMPACTCAMERATYPE.PUTT || ball.IsSettling
                || Shot.Set is IMPACTCAMERASET.PUTT_A02 or IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08;
            if (turnsSmoothly) Shot.SpringLookAt(lookTarget, ball, seconds);
            else ShotCamera.LookAtPos(lookTarget);
        }
        if (!golfer.IsBallStruck || !ShouldStartChase(golfer, ball, seconds)) return this;
        return GolferView.IsSuitable(Shot, golfer, ball) ? new GolferView(Shot, golfer, ball) : new ChaseView(Shot, golfer, ball);
    }

    /// <summary>A camera at the highest point of the flight hears the ball rush past and shakes.</summary>
    void HandleHighestPoint(in BallSnapshot ball)
    {
        if (Shot.Site?.XzPivot != BALLDROPCAMERAXZPIVOT.HIGHEST) return;
        // Converts an index in the recorded path to seconds of flight.
        float topTime = CPhysics.Instance.m_nHighestPointIndex * CConst.S_UNIT_SEC;
        if (ball.HasJustReached(topTime - 1f))
            SoundManager.Instance?.PlayGameSE(CamWhooshes[RandomSource.Shared.Range(0, CamWhooshes.Length)], 1f);
        if (ball.HasJustReached(topTime + 0.05f)) Shot.Staging.Shake(2);
    }

    bool ShouldStartChase(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        // These two sets keep this view to the end, even if the ball is hidden.
        if (Shot.Set is IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_B01) return false;
        float distance = CUtil.GetDistXZ(RoundCamera.m_sCurPos, ball.Position);
        float aimAlignment = Vector3.Dot(ShotCamera.GetAimDirection(golfer), BallMaths.Unit(ball.Position - RoundCamera.m_sCurPos));
        // The unit of chaseValue depends on the rule: a cosine for DOT, seconds for BOUNDTIME,
        // otherwise metres. With BOUNDTIME, a value of 0.5 and a bounce at 4 s, the chase starts
        // after 4.5 s.
        bool isRuleMet = chaseRule switch
        {
            BALLDROPCAMERASTARTCHASEPIVOT.DOT => ball.HasBounced && aimAlignment > chaseValue,
            BALLDROPCAMERASTARTCHASEPIVOT.APPROACH => distance < chaseValue,
            BALLDROPCAMERASTARTCHASEPIVOT.BOUNDTIME => ball.Time > ball.BounceTime + chaseValue,
            _ => aimAlignment > 0f && distance > chaseValue,
        };
        if (isRuleMet || IsHiddenTooLong(ball, seconds)) return true;
        switch (Shot.Set)
        {
            case IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 or IMPACTCAMERASET.PUTT_A02:
                // This is the ball's origin and hides the field of the same name, which holds the
                // camera's place.
                Vector3 startPosition = golfer.m_sBallSourcePosition;
                // The ball is further from its origin than the hole is, or close to the camera, or
                // about to rest too far away. The last three conditions belong together, since &&
                // binds tighter than ||.
                return CUtil.GetDistXZ(startPosition, ball.Position) > CUtil.GetDistXZ(startPosition, Terrain.GetHolePos())
                    || distance < Shot.Chase.Distance
                    || Vector3.Distance(RoundCamera.m_sCurPos, ball.Position) > MaxRestDistance && ball.HasLanded && ball.RestsWithin(3f);
            case IMPACTCAMERASET.APPROACH_B01:
                return ball.Time > ball.BounceTime - 0.2f;
            case IMPACTCAMERASET.APPROACH_B02:
                return ball.RestsWithin(0.5f);
            case IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08:
                // Step asks only after the strike, so these sets hand over on their first step
                // after it.
                return true;
            default:
                return ball.HasLanded && ball.RestsWithin(3f);
        }
    }

    /// <summary>Whether the ball has rolled behind something and stays hidden.</summary>
    bool IsHiddenTooLong(in BallSnapshot ball, float seconds)
    {
        bool isHidden = ball.HasBounced
            && !CameraAnchor.IsFreeOfObjectsAndHills(RoundCamera.m_sCurPos, ball.Position + Vector3.UnitY * CConst.BALL_RADIUS * 0.5f);
        // Separate gaps don't add up: 0.2 s hidden, one clear step and another 0.2 s hidden stay
        // below the limit of 0.3 s.
        hiddenTime = isHidden ? hiddenTime + seconds : 0f;
        return hiddenTime > MaxHiddenDuration;
    }
}
