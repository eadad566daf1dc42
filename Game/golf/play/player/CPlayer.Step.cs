using static pv.CConst;

namespace Plumefrolic;

/// <content>The golfer's update in each frame.</content>
public partial class CPlayer
{
    /// <summary>
    /// The longest time step in seconds for the arrival and the start of a swing, so that slow frames don't skip any of it.
    /// </summary>
    const float MaxStageFrameTime = 0.03f;

    public const float BallRestTime = 1.2f;

    /// <summary>Seconds for reading the penalty of a lost ball.</summary>
    const float LostBallTime = 2.8f;

    /// <summary>Seconds of aiming before the golfer's wings spread.</summary>
    const float WingTime = 1f;

    /// <summary>The longest wait in seconds for a staged event that never comes.</summary>
    internal const float MaxStagingTime = 15f;

    /// <summary>Whether the golfer stands still and is visible: otherwise only the feathers would be seen.</summary>
    bool CanSpreadWings => IsShow() && m_fPlayerStateTime > WingTime
        && (Cinema.m_bCinemaState || PlayerState is >= PLAYERSTATE.PS_AIM and not PLAYERSTATE.PS_COUNT);

    public void UpdateTime(float runtime)
    {
        if (m_bTutorialPauseState) return;
        if (m_bMyPlayer && (PlayerState == PLAYERSTATE.PS_INTRO || PlayerState == PLAYERSTATE.PS_POWER && m_nPlayerStateCount <= 1))
            runtime = MathF.Min(runtime, MaxStageFrameTime);
        float previousTime = m_fPlayerStateTime;
        m_fPlayerStateTime += runtime;
        m_nPlayerStateCount++;
        m_CPet?.UpdateTime(runtime);
        if (CanSpreadWings) m_sBackWing?.Appear();
        if (!m_bMain)
        {
            UpdateOtherCharacters();
            return;
        }
        UpdateAnimation(runtime);
        UpdateTurnTime();
        UpdateState(runtime, previousTime);
    }

    void UpdateState(float runtime, float previousTime)
    {
        bool staged = PlayerState is >= PLAYERSTATE.PS_OBJECTAPPEAR and <= PLAYERSTATE.PS_REPLAYSWING;
        if (staged && previousTime < GameEngine.m_fShotUIOffTime && m_fPlayerStateTime >= GameEngine.m_fShotUIOffTime) Hud?.HideSwing();
        switch (PlayerState)
        {
            case PLAYERSTATE.PS_INIT when m_nPlayerStateCount > 2:
                if (IsFirstShot() && !HoleState.SkipsIntro) SetState(PLAYERSTATE.PS_INTRO);
                else StartHole();
                if (HasPlayedItsPlayOff) SetState(PLAYERSTATE.PS_COUNT);
                UIBackground.Instance?.EndScreenEffectDissolve();
                Terrain.PlayWindSound();
                break;
            case PLAYERSTATE.PS_STANDBY when m_playerPacketState > PLAYERSTATE.PS_STANDBY || Room.IsObserverMode:
                StartTeeOff();
                break;
            case PLAYERSTATE.PS_STANDBY when Clock.RealTime > HoleState.StartWaitingPlayerTime:
                StartWaitingPlayer();
                break;
            // the story may continue on the green first
            case PLAYERSTATE.PS_AIM when CInGameDramaStarter.Instance is not { IsPlaying: true }:
                PuttGuides.PuttingAddress();
                if (IsAutoPutting() && !CAutoPlayer.IsPaused) AutoPutt.StartAutoPutt();
                break;
            case PLAYERSTATE.PS_POWER when m_fPowerGaugeDelay > 0f && previousTime > m_fPowerGaugeDelay:
                ShotButtonAction(observeshot: !IsPlayedHere);
                break;
            case PLAYERSTATE.PS_ACCURACY:
                GaugeFreeze.FreezeWhenStill();
                break;
            case PLAYERSTATE.PS_CINEMASWING:
                Cinema.UpdateCinemaSwing(runtime);
                break;
            case PLAYERSTATE.PS_CINEMASHOT:
                Cinema.UpdateCinemaShot(runtime);
                break;
            case PLAYERSTATE.PS_CRUSH:
                Swing.UpdateCrush(runtime, previousTime);
                break;
            case PLAYERSTATE.PS_SKILLCAST when m_fPlayerStateTime >= Swing.GetSkillCastCutTime():
                SetState(PLAYERSTATE.PS_REPLAYSWING);
                break;
            case PLAYERSTATE.PS_REPLAYSWING when Swing.HitsBall(runtime) || m_fPlayerStateTime > MaxStagingTime:
                SetState(PLAYERSTATE.PS_SHOT);
                break;
            case PLAYERSTATE.PS_SHOT:
                UpdateShotState(runtime);
                break;
            case PLAYERSTATE.PS_SHOTEND:
                UpdateShotEnd(previousTime);
                break;
        }
    }

    /// <summary>
    /// Whether the player has already played the only stroke of a play-off, and a continued match just waits for the opponent's.
    /// </summary>
    bool HasPlayedItsPlayOff => m_bMyPlayer && Room.Host is MatchReferee && Terrain.IsExtraHole() && GetHoleShotCount() > 1;

    /// <summary>Shows where the ball lies, and then moves the view to the next shot.</summary>
    void UpdateShotEnd(float previousTime)
    {
        bool isGolferShown = ShotEndReaction.IsShownFor(this, Result);
        float restTime = Result.IsLost && !isGolferShown ? LostBallTime : BallRestTime;
        if (previousTime <= restTime && m_fPlayerStateTime > restTime)
        {
            if (isGolferShown) ShotEndReaction.Show(this, Result);
            else ShotEndReaction.TurnToNextShot(Result);
        }
        CameraManager cameraManager = RoundCamera;
        bool isOver = cameraManager.IsShowingGolfer ? cameraManager.IsCeremonyOver : m_fPlayerStateTime > CAMERA_SHOTEND_TIME;
        if (m_playerPacketState != PLAYERSTATE.PS_SHOTSTOP || !isOver) return;
        if (MinigameManager.IsRoundOver(Result)) SetState(PLAYERSTATE.PS_MINIGAME_SHOTRESULT);
        // no message continues the round of a watched golfer
        else if (Room.IsMultiStrokeRule && !m_bMyPlayer) SetNextShot(isMulligan: false);
        else GAME_REQ_GAME_SHOT_MOTION();
    }

    /// <summary>Whether a swing or a moving ball is shown, in the round or in a story scene.</summary>
    bool IsSwinging =>
        PlayerState is PLAYERSTATE.PS_REPLAYSWING or PLAYERSTATE.PS_SHOT or PLAYERSTATE.PS_CINEMASWING or PLAYERSTATE.PS_CINEMASHOT;

    public void LateUpdateTime(float runtime)
    {
        if (m_bMain && PlayerState == PLAYERSTATE.PS_AIM) CGauge.Instance.SetSlope();
        UpdateCaddie(runtime);
        if (m_bMain && IsSwinging && GetClubHead() is { } head) CSwingTrail.Instance?.UpdateSwingTrail(head, IsBallStruck);
        if (m_bMain && IsBallStruck && RoundCamera.TopCamera is { } camera) m_CBall?.RefreshTrail(camera.Transform.Position);
    }
}
