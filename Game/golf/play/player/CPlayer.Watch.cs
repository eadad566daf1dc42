using System.Numerics;
using Q4.GAME;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Shows shots that were struck elsewhere: by another player, by the computer, or before the round was interrupted.</content>
public partial class CPlayer
{
    /// <summary>The last stroke that was reported.</summary>
    ReportedStroke lastStroke = ReportedStroke.None;

    CShotInfo m_CLastShotInfo => lastStroke.Info;

    /// <summary>Whether enough of the reported shot's flight is left to move the view there.</summary>
    bool IsShotWorthWatching =>
        lastStroke.HasFlightLeft(Terrain.IsExtraHole() ? OBSERVER_EXTRATIME_SHOT_SKIP_TIME : OBSERVER_SHOT_SKIP_TIME);

    /// <summary>The same for the members of a party, where there is more to watch.</summary>
    public bool IsEnableObserveByShotTime() => lastStroke.HasFlightLeft(OBSERVER_SWITCH_MATCH_SKIP_TIME);

    /// <summary>Puts the golfer where it struck, with all the choices of that stroke.</summary>
    void SetObservePosition() => ApplyAddress(lastStroke.Address, stepsUp: true);

    /// <summary>Plays the reported shot.</summary>
    /// <param name="jumptime">Whether the ball is already moving. The view then joins it at its current position, unless an object or a
    /// skill cast is shown first.</param>
    internal void StartObserveShot(bool jumptime = false)
    {
        CameraDirection.Instance?.EndCameraDirection(); // the next stroke may arrive before the last ball has visibly stopped
        CShotInfo shot = m_CLastShotInfo;
        if (m_playerPacketState < PLAYERSTATE.PS_SHOT) m_playerPacketState = PLAYERSTATE.PS_SHOT; // the result may be known already
        SetObservePosition();
        if (m_bMyPlayer || IsReplayPlayer) Swing.m_eAutoPuttType = AutoPutt.GetAutoPuttType();
        if (IsUseObjectAppearDirection()) CSimBall.Instance?.PredictLanding(this, shot.m_sShotTargetPos);
        if (UseReplayData && GetNetPlayer()?.ReplayDataControlClass?.CurrentShotTimeline is { SoftThing: var softObjectPosition }
            && softObjectPosition != Vector3.Zero)
            (CPhysics.Instance.m_sBubblePosition, CPhysics.Instance.m_sJellyPosition) = (softObjectPosition, softObjectPosition);
        CPhysics.Instance.StartPhysics(lastStroke.CreateStrike());
        RoundCamera.Restart(nameof(FixedCamera)); // the map, or the movement towards another golfer's next shot, would keep the camera
        // the golfer may not have been visible while aiming
        m_CPet?.SetTargetPosition(m_sBallSourcePosition, Transform.Position, m_sTargetPinPosition);
        float secondsLate = Clock.Time - shot.m_fShotImpactTime;
        if (jumptime && secondsLate > 0f && !IsUseObjectAppearDirection() && !IsUseSkillCastDirection()) JoinFlight(secondsLate);
        else StartSwing();
    }

    /// <summary>Starts during the flight, without the sound of the strike.</summary>
    void JoinFlight(float secondsLate)
    {
        CameraDirection.Instance?.StartCameraDirection(DIRECTIONTYPE.IMPACT, []);
        Swing.m_bShotTimeJump = true;
        SetState(PLAYERSTATE.PS_SHOT);
        CPhysics physics = CPhysics.Instance;
        BoxPickups.ComputeTrace(physics, PHYSICS_UPDATERATIO * secondsLate);
        if (physics.m_bBallTraceEnd) HandleBallStop(physics); // no later frame will notice it
        SkipAhead(physics, secondsLate); // it has been flying at normal speed
        CameraDirection.Instance?.JoinShot();
    }

    /// <summary>Repeats the stroke that was played just before the round was interrupted.</summary>
    void ReplayLastShot(SavedStrike stroke)
    {
        (SHOT_INFO1 shot, ShotWind wind) = (stroke.Shot, stroke.Wind);
        interruptedShot = null;
        HoleState.m_bMulliganSkip = false;
        if (GetNetPlayer() is { mRoundingRecords: var round } && !round.mRecords.ResumeStroke())
        {
            bool wasAutoPlaying = round.mRecords.WasLastStrokeAutomatic;
            round.OnAddressTaken(wasAutoPlaying);
            round.mRecords.AddShotInfoForReplay(shot, wasAutoPlaying, wind.Speed);
        }
        CGauge gauge = CGauge.Instance;
        (gauge.m_eImpactZone, gauge.m_fPowerPercent) = (shot.impactZone, shot.gaugePowerPercent);
        FoundSkills.SpendSpecialSkill(shot.skill2, stroke.BringsSkill);
        lastStroke = ReportedStroke.FromShot(shot, GetDefaultAddress(m_sBallSourcePosition) with
        {
            Wind = wind,
            ShuttleCount = stroke.Shuttles
        });
        StartObserveShot();
        Hud?.ShowStrokeAgain(this);
    }

    /// <summary>
    /// Moves the view to another player's golfer, whatever it is doing. A moving ball is joined in flight; if it is almost at rest, only
    /// its final position is shown, unless that is the cup.
    /// </summary>
    void JoinTurn()
    {
        m_CBall?.SetActive(true);
        CShotInfo shot = m_CLastShotInfo;
        if (PlayerState is >= PLAYERSTATE.PS_REPLAYSWING and < PLAYERSTATE.PS_SHOTEND
            && (IsShotWorthWatching || IsHoleOut() || Terrain.IsExtraHole()))
        {
            StartObserveShot(jumptime: true);
            return;
        }
        bool hasStruck = PlayerState is >= PLAYERSTATE.PS_REPLAYSWING and <= PLAYERSTATE.PS_SHOTEND; // and hasn't walked to its ball yet
        bool isHoledOut = IsHoleOut();
        StepUpTo(hasStruck && !CTerrain.IsOBWaterTerrainType(shot.m_eShotStopTerrainType) ? shot.m_sShotStopPos : m_sBallSourcePosition);
        if (isHoledOut) return;
        SetState(PLAYERSTATE.PS_AIM);
        if (m_playerPacketState <= PLAYERSTATE.PS_TEEOFF) m_playerPacketState = PLAYERSTATE.PS_AIM;
        ApplyRemoteChoices();
    }
}
