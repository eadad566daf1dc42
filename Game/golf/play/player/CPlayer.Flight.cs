using static pv.CConst;

namespace Plumefrolic;

/// <content>Follows the moving ball, and decides what happens when it rests.</content>
public partial class CPlayer
{
    BoxPickups BoxPickups => field ??= new BoxPickups(this);

    double m_fHoleInTime;

    /// <summary>The speed of automatic play. The camera must keep up with the faster ball.</summary>
    public float PlaySpeed => m_bMyPlayer && IsAutoPlaying ? MathF.Max(GetAbility(eABILITY_EFFECT.AUTOPLAYSPEED), 1f) : 1f;

    public float GetShotReplaySpeed() => (IsPutting() ? SHOT_PUTT_SPEED : SHOT_FLYING_SPEED) * PlaySpeed;

    /// <summary>
    /// The trace is computed far ahead of the visible ball, so its end is sent to the others while the ball is still flying.
    /// </summary>
    void UpdateShotState(float runTime)
    {
        CPhysics physics = CPhysics.Instance;
        (bool wasComplete, int shownSample, bool hadBounced) = (physics.m_bBallTraceEnd, physics.GetCurTraceOffset(),
            physics.IsAfterFirstTerrainBound());
        BoxPickups.ComputeTrace(physics, PHYSICS_UPDATERATIO * runTime);
        bool hasEnded = physics.ReplayPhysics(false, GetShotReplaySpeed() * runTime, true);
        CBallTrail.Instance?.MakeTrail(this);
        if (FieldEventConferrerManager.Instance is { } boxes) BoxPickups.ShowBoxes(boxes, physics, shownSample, hadBounced);
        if (physics.m_bBallTraceEnd && !wasComplete) HandleBallStop(physics);
        if (hasEnded && !m_bMyPlayer) CBallTrail.Instance?.FadeOut();
        if (!hasEnded) return;
        bool wasAtRest = Swing.m_fRestTime > 0f;
        Swing.m_fRestTime += runTime;
        // shows the ball at rest for one frame, since a long frame can skip the last moment of the path, for which effects may be waiting
        if (!wasAtRest) return;
        bool isLate = Swing.m_fRestTime > MaxStagingTime;
        if (IsShotJudged ? isLate || BoxPickups.AreBoxesIdle() : isLate && !IsPlayedHere) BranchShotStopState();
    }

    /// <summary>
    /// Whether the stroke has been recorded, which everything else depends on. For other players, the result may arrive after their balls
    /// have stopped here.
    /// </summary>
    public bool IsShotJudged => m_playerPacketState >= PLAYERSTATE.PS_SHOTINFO;

    void HandleBallStop(CPhysics physics)
    {
        if (IsPlayedHere && m_playerPacketState != PLAYERSTATE.PS_SHOT) return;
        Terrain.SelectNearestCup(physics.BallStoppedPosition); // the camera and all texts refer to the cup that the ball is nearest to
        if (!m_bMyPlayer) BoxPickups.OpenBoxForRemoteShot(physics.BallStoppedPosition);
        if (!IsPlayedHere)
        {
            if (m_playerPacketState < PLAYERSTATE.PS_SHOTCALCULATE) m_playerPacketState = PLAYERSTATE.PS_SHOTCALCULATE;
            return;
        }
        (physics.m_CShotInfo.m_sShotStopPos, physics.m_CShotInfo.m_eShotStopTerrainType) = IsAutoPutting()
            ? (Terrain.GetHolePos(), eTERRAIN_TYPE.HOLE) // a conceded putt counts, even if it lips out
            : (physics.BallStoppedPosition, physics.BallStoppedTerrainType);
        if (m_bMyPlayer) BoxPickups.CollectBoxes(physics.BallStoppedPosition);
        GAME_REQ_GAME_SHOT2();
    }

    void BranchShotStopState()
    {
        if (m_bMyPlayer) ShotListeners.OnRest(this, Result);
        if (Room.IsNearPinGame)
        {
            SetState(PLAYERSTATE.PS_SHOTEND);
        }
        else if (Result.IsHoleIn && Room.IsGameTipMode && Quests.CheckTutorialStartType(eStartTutorialType.GAME_TIP_HOLE_IN))
        {
            SetState(PLAYERSTATE.PS_GAMETIP_HOLEIN);
        }
        else if (Result.IsHoleIn)
        {
            m_fHoleInTime = Clock.RealTime;
            SetState(PLAYERSTATE.PS_HOLEIN);
        }
        else if (Result.IsDoublePar)
        {
            SetState(PLAYERSTATE.PS_DOUBLEPAR);
        }
        else if (m_bMain || Room.IsVersusRule)
        {
            SetState(PLAYERSTATE.PS_SHOTEND);
        }
        else
        {
            NextShot();
            return;
        }
        m_playerPacketState = PLAYERSTATE.PS_SHOTSTOP;
        if (IsStrokeSavedAtOnce) Q4.GAME.SingleRoundingSave.Instance.SaveChanges(); // the stroke must count, even if the program ends now
        if (!m_bMain) Room.Host.OnHiddenBallStopped(this);
    }

    /// <summary>
    /// Moves the visible ball ahead by some seconds. Everything in between counts as done, and the trail restarts, so that it doesn't show
    /// the jump.
    /// </summary>
    void SkipAhead(CPhysics physics, float seconds)
    {
        (int shownSample, bool hadBounced) = (physics.GetCurTraceOffset(), physics.IsAfterFirstTerrainBound());
        physics.ReplayPhysics(false, seconds, false);
        if (FieldEventConferrerManager.Instance is { } boxes) BoxPickups.ShowBoxes(boxes, physics, shownSample, hadBounced);
        if (!IsPutting()) m_CBall?.EnableTrailRenderer(true, GetImpactZone());
    }

    /// <summary>Jumps to the last moments of the flight.</summary>
    public void ShotSkipButtonAction()
    {
        if (PlayerState != PLAYERSTATE.PS_SHOT) return;
        CPhysics physics = CPhysics.Instance;
        while (!physics.m_bBallTraceEnd) BoxPickups.ComputeTrace(physics, 1f);
        float skip = physics.GetNextVisibleTime(physics.m_fBallTraceTime - GameEngine.m_fShotSkipPlayTime) - physics.GetCurTime();
        if (m_playerPacketState == PLAYERSTATE.PS_SHOT) HandleBallStop(physics);
        if (skip <= 0f) return;
        SkipAhead(physics, skip);
        CameraDirection.Instance?.ShotSkip();
    }
}
