/*
 * Runs scripted scenes on a live golfer by driving the same swing, physics, ball and camera
 * objects as the round itself. CinemaState opens and closes a scene, and while one is open a
 * script can move the golfer, change clubs, play gestures or launch shots. A scene shot passes
 * through PS_CINEMASWING, where UpdateCinemaSwing waits for the strike, and PS_CINEMASHOT, where
 * UpdateCinemaShot moves the ball until it falls back to PS_CINEMA. ReturnBall undoes a shot's
 * traces, so it runs before each new shot, on a reset and when CinemaStateOff ends the scene.
 */
using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Story scenes: the golfer moves, gestures and strikes balls that don't count. Afterwards the round is as it was.</summary>
public sealed class GolferCinema(CPlayer golfer)
{
    internal bool m_bCinemaState;
    /// <summary>
    /// Set only for shots that belong to the scene. It stays set after the ball has stopped, until
    /// ReturnBall clears it, so the drop camera site remains available.
    /// </summary>
    CinemaShot? cinemaShot;

    /// <summary>The camera for the next shot, if a script has chosen one.</summary>
    public IMPACTCAMERASET m_eCinemaImpactCameraSet { get; set; }

    /// <summary>
    /// Relies on the order of PLAYERSTATE and does not check whether a scene is open.
    /// </summary>
    public bool IsCinemaAfterShot() => golfer.PlayerState > PLAYERSTATE.PS_CINEMASWING;

    /// <summary>The place from which a scripted shot is watched, or -1.</summary>
    public int GetCinemaImpactBallDropCameraSite() => m_bCinemaState && cinemaShot is { } shot ? shot.BallDropCameraSite : -1;

    public void CinemaState(bool CinemaState)
    {
        // A repeated request must not do anything, since closing puts the ball back and starts the
        // turn again.
        if (CinemaState == m_bCinemaState) return;
        if (CinemaState) BeginCinema();
        else CinemaStateOff();
    }

    void BeginCinema()
    {
        CameraDirection.Instance?.EndCameraDirection();
        m_bCinemaState = true;
        golfer.SetState(PLAYERSTATE.PS_CINEMA);
        golfer.HideAim();
    }

    /// <summary>Returns to the round, with the golfer at its ball.</summary>
    public void CinemaStateOff()
    {
        CameraDirection.Instance?.EndCameraDirection();
        m_bCinemaState = false;
        ReturnBall();
        golfer.StartTurn();
    }

    /// <summary>
    /// Leaves the player state alone, so callers set it or start the turn afterwards.
    /// </summary>
    void ReturnBall()
    {
        (cinemaShot, m_eCinemaImpactCameraSet) = (null, IMPACTCAMERASET.NONE);
        CPhysics.Instance.SetPosition(golfer.m_sBallSourcePosition, replayshot: false);
        golfer.PlaceBall(golfer.m_sBallSourcePosition);
        golfer.m_CBall?.EnableRender(true);
        golfer.m_CBall?.EnableTrailRenderer(false, eIMPACT_ZONE.MAX);
        CEffectManager.Instance?.Reset();
        SwingTrails.End(); // the scene may end in the middle of a swing
        Terrain.SetTeePin(golfer.m_bIsTShot);
        // Swing times must be read from this new object, so a shot is set up only after this call.
        golfer.Swing = new Swing(golfer);
        // StrikeInCinema may have left the animator at the shot's own speed.
        if (golfer.m_sPlayerAnimator is { } animator) animator.Speed = 1f;
    }

    /// <param name="GameMove">Whether the golfer then aims from there, or just stands there.</param>
    public void CinemaMove(Vector3 MovePosition, Vector3 TargetPosition, bool GameMove)
    {
        golfer.SetPosition(MovePosition);
        if (GameMove) golfer.Reset();
        golfer.SetState(GameMove ? PLAYERSTATE.PS_AIM : PLAYERSTATE.PS_CINEMA);
        Target.Instance?.SetPosition(TargetPosition);
        if (!GameMove) return;
        RoundCamera.Restart(nameof(FixedCamera));
        golfer.HideAim();
    }

    /// <summary>
    /// The club type is stored even if no club is shown, and CinemaShot strikes with it.
    /// </summary>
    public void CinemaClub(bool ClubShow, eCLUB_TYPE ClubType)
    {
        (golfer.m_eClubType, golfer.m_eClubGroup) = (ClubType, CUtil.GetClubGroup(ClubType));
        golfer.HideAllClubs();
        if (ClubShow) golfer.RefreshClubHand(golfer.m_eClubGroup, lefthand: true);
    }

    /// <summary>Plays a gesture without its voice, because the scene has its own dialogue.</summary>
    public void CinemaPlay(PLAYERANIMATION PlayerAnimation)
    {
        if (PlayerAnimation == golfer.GetStandAnimation()) golfer.PlayStandAnimation(crossfade: false);
        else golfer.PlayAnimation(PlayerAnimation, crossfade: false, replay: true, skipvoice: true);
    }

    /// <summary>Prepares the scene to start again.</summary>
    public void CinemaReset()
    {
        CameraDirection.Instance?.EndCameraDirection();
        ReturnBall();
        golfer.SetState(PLAYERSTATE.PS_CINEMA);
        RoundCamera.ChangeState(nameof(FixedCamera));
    }

    /// <summary>Continues the story from another tee of the hole, where the golfer then aims.</summary>
    public void GoToTee(int tee)
    {
        if (!Terrain.SetTShotPos(tee)) return;
        CameraDirection.Instance?.EndCameraDirection();
        // Cleared directly, because CinemaState(false) would first return the ball to its old
        // place.
        m_bCinemaState = false;
        golfer.SetPosition(CTerrain.INVALID_POSITION);
        golfer.Reset();
        RoundCamera.Restart(nameof(FixedCamera));
        golfer.StartTurn();
    }

    public void CinemaIntro()
    {
        CinemaState(false);
        // Comes last because closing a scene starts a turn.
        golfer.SetState(PLAYERSTATE.PS_INTRO);
    }

    public void CinemaShot(CinemaShot shot)
    {
        // A shot that counts closes any open scene first. If a scene is already open for a scene
        // shot, this does nothing, hence the separate ReturnBall below.
        CinemaState(!shot.GameShot);
        CameraDirection.Instance?.EndCameraDirection();
        ReturnBall();
        var launch = new ShotLaunch(0f, shot.YAngle, shot.XZAngle, shot.ShotSpeed, shot.TopSpin, shot.SideSpin);
        var strike = new Strike(golfer.m_eClubType, launch, golfer.m_sTargetPinPosition)
        {
            ImpactZone = shot.ImpactZone, PressedZone = shot.ImpactZone,
        };
        CPhysics.Instance.StartPhysics(strike);
        CGauge.Instance.m_eImpactZone = shot.ImpactZone;
        // Must follow ReturnBall, which resets the camera choice.
        m_eCinemaImpactCameraSet = shot.ShotCameraSet;
        if (shot.GameShot)
        {
            golfer.SetState(shot.NoAnimation ? PLAYERSTATE.PS_SHOT : PLAYERSTATE.PS_REPLAYSWING);
            golfer.GAME_REQ_GAME_SHOT1();
            return;
        }
        cinemaShot = shot;
        float startTime = shot.NoAnimation ? golfer.Swing.GetImpactTime() : shot.SwingSkipTime;
        golfer.Swing.BeginAt(startTime);
        StageCinemaShot(shot, startTime);
        if (shot.NoAnimation)
        {
            StrikeInCinema(shot);
            return;
        }
        golfer.SetState(PLAYERSTATE.PS_CINEMASWING);
        // Past the top, the time is counted from there: with the top at 1.0, a start at 1.2 gives
        // 0.2.
        golfer.Swing.Play(shot, golfer.Swing.IsRising ? startTime : startTime - golfer.Swing.GetTopSwingTime());
    }

    void StageCinemaShot(CinemaShot shot, float startTime)
    {
        if (shot.ShotCameraSet is IMPACTCAMERASET.NONE or >= IMPACTCAMERASET.COUNT || CameraDirection.Instance is not { } direction) return;
        float top = golfer.Swing.GetTopSwingTime();
        direction.StartCameraDirection(DIRECTIONTYPE.IMPACT, []);
        // Swing times are divided by the swing speed to keep the camera in step: a top at 1.2 and
        // impact at 1.5 with speed 2 give 0.6 and 0.15.
        direction.SetEventDuration(EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART, top / shot.SwingSpeed);
        direction.SetEventDuration(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, (golfer.Swing.GetImpactTime() - top) / shot.SwingSpeed);
        direction.SkipTime(startTime / shot.SwingSpeed);
    }

    internal void UpdateCinemaSwing(float runtime)
    {
        if (cinemaShot is { } shot && golfer.Swing.Update(shot, runtime)) StrikeInCinema(shot);
    }

    void StrikeInCinema(CinemaShot shot)
    {
        golfer.SetState(PLAYERSTATE.PS_CINEMASHOT);
        golfer.Swing.Strike(shot.ImpactZone);
        golfer.m_sPlayerAnimator?.Speed = shot.SpeedAfterStrike;
        if (!golfer.IsPutting() && golfer.m_bIsTShot)
            Terrain.ShotTeePin(BallMaths.UnitXZ(golfer.m_sTargetPosition - golfer.m_sBallSourcePosition));
        if (shot.ShotEffect > CinemaShotEffect.None) golfer.m_CBall?.EnableTrailRenderer(true, shot.ImpactZone);
        if (shot.ShotEffect == CinemaShotEffect.TrailAndSparks) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_BALLFLYING_SKILL1);
    }

    internal void UpdateCinemaShot(float runtime)
    {
        if (cinemaShot is not { } shot) return;
        CPhysics physics = CPhysics.Instance;
        physics.UpdatePhysics(false, PHYSICS_UPDATERATIO * runtime);
        // Only the replay is scaled by the shot's speed: at 0.5, a frame of 0.02 shows 0.01 of the
        // flight.
        if (physics.ReplayPhysics(false, shot.SpeedAfterStrike * runtime, true)) golfer.SetState(PLAYERSTATE.PS_CINEMA);
    }
}
