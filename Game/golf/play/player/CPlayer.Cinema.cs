using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>
/// Scenes of a story: the golfer goes where it is told, gestures, and strikes balls that don't count. Afterwards the round is as it was.
/// </content>
public partial class CPlayer
{
    bool m_bCinemaState;
    CinemaShot? cinemaShot;

    /// <summary>A scripted shot names the camera that shows it.</summary>
    public IMPACTCAMERASET m_eCinemaImpactCameraSet { get; set; }

    public bool IsCinemaState() => m_bCinemaState;

    public bool IsCinemaAfterShot() => PlayerState > PLAYERSTATE.PS_CINEMASWING;

    /// <summary>The place from which a scripted shot is watched, or -1.</summary>
    public int GetCinemaImpactBallDropCameraSite() => m_bCinemaState && cinemaShot is { } shot ? shot.BallDropCameraSite : -1;

    /// <summary>Whether the ball has been struck, in the round or in a story.</summary>
    public bool IsBallStruck => m_bCinemaState ? IsCinemaAfterShot() : IsAfterShot();

    public void CinemaState(bool CinemaState)
    {
        if (CinemaState == m_bCinemaState) return;
        if (CinemaState) BeginCinema();
        else CinemaStateOff();
    }

    void BeginCinema()
    {
        CameraDirection.Instance?.EndCameraDirection();
        m_bCinemaState = true;
        SetState(PLAYERSTATE.PS_CINEMA);
        HideAim();
    }

    /// <summary>Back to the round, at the ball.</summary>
    public void CinemaStateOff()
    {
        CameraDirection.Instance?.EndCameraDirection();
        m_bCinemaState = false;
        TakeBallBack();
        StartTurn();
    }

    void TakeBallBack()
    {
        (cinemaShot, m_eCinemaImpactCameraSet) = (null, IMPACTCAMERASET.NONE);
        CPhysics.Instance.SetPosition(m_sBallSourcePosition, replayshot: false);
        PlaceBall(m_sBallSourcePosition);
        m_CBall?.EnableRender(true);
        m_CBall?.EnableTrailRenderer(false, eIMPACT_ZONE.MAX);
        CEffectManager.Instance?.Reset();
        CSwingTrail.Instance?.End(); // the scene may be left in the middle of a swing
        Terrain.SetTeePin(m_bIsTShot);
        Swing = new Swing(this);
        if (m_sPlayerAnimator is { } animator) animator.Speed = 1f;
    }

    /// <param name="GameMove">The golfer aims from there; else it only stands there.</param>
    public void CinemaMove(Vector3 MovePosition, Vector3 TargetPosition, bool GameMove)
    {
        SetPosition(MovePosition);
        if (GameMove) Reset();
        SetState(GameMove ? PLAYERSTATE.PS_AIM : PLAYERSTATE.PS_CINEMA);
        Target.Instance?.SetPosition(TargetPosition, refreshPlayerDirection: true, resetPin: false, forwardOnly: false);
        if (!GameMove) return;
        Eye.Restart(nameof(FixedCamera));
        HideAim();
    }

    public void CinemaClub(bool ClubShow, eCLUB_TYPE ClubType)
    {
        (m_eClubType, m_eClubGroup) = (ClubType, CUtil.GetClubGroup(ClubType));
        HideAllClubs();
        if (ClubShow) RefreshClubHand(m_eClubGroup, lefthand: true);
    }

    /// <summary>A gesture without its words: those are for the round, and the scene has its own.</summary>
    public void CinemaPlay(PLAYERANIMATION PlayerAnimation)
    {
        if (PlayerAnimation == GetStandAnimation()) PlayStandAnimation(crossfade: false);
        else PlayAnimation(PlayerAnimation, crossfade: false, replay: true, skipvoice: true);
    }

    /// <summary>The scene may begin anew.</summary>
    public void CinemaReset()
    {
        CameraDirection.Instance?.EndCameraDirection();
        TakeBallBack();
        SetState(PLAYERSTATE.PS_CINEMA);
        Eye.ChangeState(nameof(FixedCamera));
    }

    /// <summary>The story goes on from another tee of the hole, and the golfer aims from there.</summary>
    public void GoToTee(int tee)
    {
        if (!Terrain.SetTShotPos(tee)) return;
        CameraDirection.Instance?.EndCameraDirection();
        m_bCinemaState = false;
        SetPosition(CTerrain.INVALID_POSITION);
        Reset();
        Eye.Restart(nameof(FixedCamera));
        StartTurn();
    }

    public void CinemaIntro()
    {
        CinemaState(false);
        SetState(PLAYERSTATE.PS_INTRO);
    }

    public void CinemaShot(CinemaShot shot)
    {
        CinemaState(!shot.GameShot);
        CameraDirection.Instance?.EndCameraDirection();
        TakeBallBack();
        var launch = new ShotLaunch(0f, shot.YAngle, shot.XZAngle, shot.ShotSpeed, shot.TopSpin, shot.SideSpin);
        CPhysics.Instance.StartPhysics(new Strike(m_eClubType, launch, m_sTargetPinPosition) { Zone = shot.ImpactZone, Pressed = shot.ImpactZone });
        CGauge.Instance.m_eImpactZone = shot.ImpactZone;
        m_eCinemaImpactCameraSet = shot.ShotCameraSet;
        if (shot.GameShot)
        {
            SetState(shot.NoAnimation ? PLAYERSTATE.PS_SHOT : PLAYERSTATE.PS_REPLAYSWING);
            GAME_REQ_GAME_SHOT1();
            return;
        }
        cinemaShot = shot;
        float begin = shot.NoAnimation ? Swing.GetImpactTime() : shot.SwingSkipTime;
        Swing.BeginAt(begin);
        StageCinemaShot(shot, begin);
        if (shot.NoAnimation)
        {
            StrikeInCinema(shot);
            return;
        }
        SetState(PLAYERSTATE.PS_CINEMASWING);
        Swing.Play(shot, Swing.IsRising ? begin : begin - Swing.GetTopSwingTime());
    }

    void StageCinemaShot(CinemaShot shot, float begin)
    {
        if (shot.ShotCameraSet is IMPACTCAMERASET.NONE or >= IMPACTCAMERASET.COUNT || CameraDirection.Instance is not { } direction) return;
        float top = Swing.GetTopSwingTime();
        direction.StartCameraDirection(DIRECTIONTYPE.IMPACT, []);
        direction.SetEventDuration(EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART, top / shot.SwingSpeed);
        direction.SetEventDuration(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, (Swing.GetImpactTime() - top) / shot.SwingSpeed);
        direction.SkipTime(begin / shot.SwingSpeed);
    }

    void UpdateCinemaSwing(float runtime)
    {
        if (cinemaShot is { } shot && Swing.Update(shot, runtime)) StrikeInCinema(shot);
    }

    void StrikeInCinema(CinemaShot shot)
    {
        SetState(PLAYERSTATE.PS_CINEMASHOT);
        Swing.Strike(shot.ImpactZone);
        m_sPlayerAnimator?.Speed = shot.SpeedAfterStrike;
        if (!IsPutting() && m_bIsTShot) Terrain.ShotTeePin(BallMaths.UnitXZ(m_sTargetPosition - m_sBallSourcePosition));
        if (shot.ShotEffect > CinemaShotEffect.None) m_CBall?.EnableTrailRenderer(true, shot.ImpactZone);
        if (shot.ShotEffect == CinemaShotEffect.TrailAndSparks) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_BALLFLYING_SKILL1);
    }

    void UpdateCinemaShot(float runtime)
    {
        if (cinemaShot is not { } shot) return;
        CPhysics physics = CPhysics.Instance;
        physics.UpdatePhysics(false, PHYSICS_UPDATERATIO * runtime);
        if (physics.ReplayPhysics(false, shot.SpeedAfterStrike * runtime, true)) SetState(PLAYERSTATE.PS_CINEMA);
    }

    public void PlaceBall(Vector3 place)
    {
        m_CBall?.SetPosition(place);
        m_CBall?.Refresh();
    }
}
