using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Waits for the moment that decides whether a ball drops into the cup. A ball that circles the edge gets a close-up; after a miss, the
/// golfer shows regret.
/// </summary>
sealed class CupWatch(IMPACTCAMERASET cameraSet)
{
    /// <summary>The distance in metres at which a ball that rolls past the cup counts as a near miss.</summary>
    const float NearMissDistance = 0.5f;

    /// <summary>Seconds before the ball rests at which the view may change to the golfer's regret.</summary>
    const float RegretLeadTime = 1f;

    /// <summary>The minimum time in seconds before a view may change to the cup.</summary>
    const double MinViewDuration = 2d;

    /// <summary>The cup is shown, and the result is still open.</summary>
    bool isCupShown;

    bool isDecided;

    /// <summary>The regret to show as soon as the ball is about to rest.</summary>
    CAMERA_CEREMONY? regret;

    public void Step(CPlayer golfer, ShotCamera shot, in BallSnapshot ball)
    {
        if (regret is { } ceremony && ball.RestsWithin(RegretLeadTime))
        {
            regret = null;
            PlayRegret(golfer);
            RoundCamera.StartCeremony(ceremony);
        }
        if (isDecided || !ball.IsEndKnown) return;
        if (!isCupShown && NeedsCloseUp(shot, ball))
        {
            isCupShown = true;
            CameraDirection.Round?.StartImpactHoleCupCamera();
            if (golfer.IsPutting()) golfer.MakeOpaque();
            return;
        }
        CPhysics physics = CPhysics.Instance;
        Vector3 hole = Terrain.GetHolePos();
        float startDistance = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, hole);
        bool isHoled = physics.BallStoppedTerrainType == eTERRAIN_TYPE.HOLE;
        bool isEnding = physics.IsAboutToStop(CameraDirection.ImpactHoleInSuccessPreStart);
        bool hasPassedCup = !isHoled && CUtil.GetDistXZ(golfer.m_sBallSourcePosition, ball.Position) > startDistance;
        isDecided = isEnding || hasPassedCup;
        if (!isDecided) return;
        if (!isEnding && !isCupShown)
        {
            bool isNearMiss = CUtil.GetDistXZ(physics.BallStoppedPosition, hole) > startDistance || startDistance < 0.6f
                || physics.m_fMinHoleDistXZ < NearMissDistance;
            if (golfer.IsPutting() && isNearMiss) ChooseRegret(golfer);
            RoundCamera.EndScreenSplit();
        }
        if (golfer.IsPutting()) ShotCamera.UpdateGolferTransparency(golfer, ball, isSolid: true);
        if (!isHoled && physics.m_fMinHoleDistXZ < NearMissDistance)
            golfer.m_CPet?.CheckAdvice(eCADDIE_ADVICE_SITUATION.BALL_RESULT_CUPIN_FAIL);
    }

    /// <summary>Whether the ball will circle the edge of the cup or stop on it, and the camera isn't close yet.</summary>
    bool NeedsCloseUp(ShotCamera shot, in BallSnapshot ball)
    {
        Vector3 hole = Terrain.GetHolePos();
        float holeDistance = CUtil.GetDistXZ(ball.Position, hole);
        return (CPhysics.Instance.m_bHoleEdgeRollEvent || CPhysics.Instance.m_bHoleEdgeStopEvent)
            && holeDistance > 1f && holeDistance < CameraDirection.ImpactHoleCupCameraStartDist
            && shot.SecondsSinceCut > MinViewDuration && Vector3.Distance(RoundCamera.m_sCurPos, hole) > 3f
            && cameraSet != IMPACTCAMERASET.PUTT_A07;
    }

    /// <summary>Half of the putts that would have made a good score get their own view of the golfer's regret.</summary>
    void ChooseRegret(CPlayer golfer)
    {
        if (Room.PlaysWholeHoles && golfer.StrokeScore <= eSCORE.SCORE_BIRDIE && RandomSource.Shared.Chance(0.5f))
            regret = golfer.IsShortPutting() ? CAMERA_CEREMONY.CEREMONY_PUTTERSHORT_MISS : CAMERA_CEREMONY.CEREMONY_PUTTINGLONG_MISS;
        else
            PlayRegret(golfer);
    }

    static void PlayRegret(CPlayer golfer) =>
        golfer.PlayDirectingAnimation(golfer.IsShortPutting() ? PLAYERANIMATION.PA_PUTTERSHORT_MISS : PLAYERANIMATION.PA_PUTTERLONG_MISS,
            crossFade: true);
}
