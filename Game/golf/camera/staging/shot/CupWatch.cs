using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Waits for the moment that decides whether a ball finds the cup. One that runs round its edge deserves a closer look; one that misses it,
/// a gesture.
/// </summary>
sealed class CupWatch(IMPACTCAMERASET set)
{
    /// <summary>Metres from the cup at which a ball that rolls past deserves pity.</summary>
    const float NearMiss = 0.5f;

    /// <summary>Seconds before the ball rests at which the picture may turn from it to the golfer's regret.</summary>
    const float LastRoll = 1f;

    /// <summary>Seconds for which a picture is shown at least before the cup is.</summary>
    const double ShortestPicture = 2d;

    /// <summary>The cup is seen, and how it ends is still open.</summary>
    bool isCupShown;

    bool decided;

    /// <summary>The regret that the picture turns to as soon as the ball has nothing more to show.</summary>
    CAMERA_CEREMONY? regret;

    public void Step(CPlayer golfer, ShotCamera shot, in BallSight ball)
    {
        if (regret is { } kind && ball.IsEnding(LastRoll))
        {
            regret = null;
            PlayRegret(golfer);
            Eye.StartCeremony(kind);
        }
        if (decided || !ball.KnowsEnd) return;
        CPhysics physics = CPhysics.Instance;
        Vector3 hole = CTerrain.Instance.GetHolePos();
        float toHole = CUtil.GetDistXZ(ball.Place, hole);
        float fromStart = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, hole);
        bool inCup = physics.BallStoppedTerrainType == eTERRAIN_TYPE.HOLE;
        if (!isCupShown && toHole > 1f && toHole < CameraDirection.ImpactHoleCupCameraStartDist && shot.SinceCut > ShortestPicture
            && (physics.m_bHoleEdgeRollEvent || physics.m_bHoleEdgeStopEvent)
            && Vector3.Distance(Eye.m_sCurPos, hole) > 3f && set != IMPACTCAMERASET.PUTT_A07)
        {
            isCupShown = true;
            CameraDirection.Round?.StartImpactHoleCupCamera();
            if (golfer.IsPutting()) golfer.MakeOpaque();
        }
        else if (physics.IsAboutToStop(CameraDirection.ImpactHoleInSuccessPreStart))
        {
            decided = true;
        }
        else if (!inCup && CUtil.GetDistXZ(golfer.m_sBallSourcePosition, ball.Place) > fromStart)
        {
            decided = true;
            bool near = CUtil.GetDistXZ(physics.BallStoppedPosition, hole) > fromStart || fromStart < 0.6f
                || physics.m_fMinHoleDistXZ < NearMiss;
            if (golfer.IsPutting() && near && !isCupShown) Regret(golfer);
            if (!isCupShown) Eye.EndScreenSplit();
        }
        if (!decided) return;
        if (golfer.IsPutting()) ShotCamera.ShowGolfer(golfer, ball, isSolid: true);
        if (!inCup && physics.m_fMinHoleDistXZ < NearMiss) golfer.m_CPet?.CheckAdvice(eCADDIE_ADVICE_SITUATION.BALL_RESULT_CUPIN_FAIL);
    }

    /// <summary>A putt that would have made a fine score hurts most: half of them are looked at.</summary>
    void Regret(CPlayer golfer)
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
