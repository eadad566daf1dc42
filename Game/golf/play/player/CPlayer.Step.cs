using static pv.CConst;

namespace Plumefrolic;

/// <content>What the golfer does each frame.</content>
public partial class CPlayer
{
    /// <summary>Slow frames must not skip a part of the way in, nor the begin of the swing.</summary>
    const float LongestStageFrame = 0.03f;

    public const float BallRestTime = 1.2f;

    /// <summary>So long it takes to read what a lost ball costs.</summary>
    const float LostBallTime = 2.8f;

    /// <summary>So long a golfer has aimed when its wings spread.</summary>
    const float WingTime = 1f;

    /// <summary>Nobody waits longer than so many seconds for a picture that never comes.</summary>
    internal const float LongestStaging = 15f;

    /// <summary>Once the golfer has come to rest. Of one that isn't seen, only the feathers would be.</summary>
    bool MaySpreadWings => IsShow() && m_fPlayerStateTime > WingTime
        && (Cinema.m_bCinemaState || PlayerState is >= PLAYERSTATE.PS_AIM and not PLAYERSTATE.PS_COUNT);

    public void UpdateTime(float runtime)
    {
        if (m_bTutorialPauseState) return;
        if (m_bMyPlayer && (PlayerState == PLAYERSTATE.PS_INTRO || PlayerState == PLAYERSTATE.PS_POWER && m_nPlayerStateCount <= 1))
            runtime = MathF.Min(runtime, LongestStageFrame);
        float before = m_fPlayerStateTime;
        m_fPlayerStateTime += runtime;
        m_nPlayerStateCount++;
        m_CPet?.UpdateTime(runtime);
        if (MaySpreadWings) m_sBackWing?.Appear();
        if (!m_bMain)
        {
            UpdateOtherCharacters();
            return;
        }
        UpdateAnimation(runtime);
        UpdateTurnTime();
        UpdateState(runtime, before);
    }

    void UpdateState(float runtime, float before)
    {
        bool staged = PlayerState is >= PLAYERSTATE.PS_OBJECTAPPEAR and <= PLAYERSTATE.PS_REPLAYSWING;
        if (staged && before < Engine.m_fShotUIOffTime && m_fPlayerStateTime >= Engine.m_fShotUIOffTime) Hud?.HideSwing();
        switch (PlayerState)
        {
            case PLAYERSTATE.PS_INIT when m_nPlayerStateCount > 2:
                if (IsFirstShot() && !ThisHole.IsAwaited) SetState(PLAYERSTATE.PS_INTRO);
                else StartHole();
                if (HasPlayedItsPlayOff) SetState(PLAYERSTATE.PS_COUNT);
                UIBackground.Instance?.EndScreenEffectDissolve();
                Terrain.PlayWindSound();
                break;
            case PLAYERSTATE.PS_STANDBY when m_playerPacketState > PLAYERSTATE.PS_STANDBY || Room.IsObserverMode:
                StartTeeOff();
                break;
            case PLAYERSTATE.PS_STANDBY when Clock.RealTime > ThisHole.StartWaitingPlayerTime:
                StartWaitingPlayer();
                break;
            // the story may have something to say on the green
            case PLAYERSTATE.PS_AIM when CInGameDramaStarter.Instance is not { IsPlaying: true }:
                Green.PuttingAddress();
                if (IsAutoPutting() && !CAutoPlayer.IsBreak) GivenPutt.StartAutoPutt();
                break;
            case PLAYERSTATE.PS_POWER when m_fPowerGaugeDelay > 0f && before > m_fPowerGaugeDelay:
                ShotButtonAction(observeshot: !IsPlayedHere);
                break;
            case PLAYERSTATE.PS_ACCURACY:
                Picture.HoldPicture();
                break;
            case PLAYERSTATE.PS_CINEMASWING:
                Cinema.UpdateCinemaSwing(runtime);
                break;
            case PLAYERSTATE.PS_CINEMASHOT:
                Cinema.UpdateCinemaShot(runtime);
                break;
            case PLAYERSTATE.PS_CRUSH:
                Swing.UpdateCrush(runtime, before);
                break;
            case PLAYERSTATE.PS_SKILLCAST when m_fPlayerStateTime >= Swing.GetSkillCastCutTime():
                SetState(PLAYERSTATE.PS_REPLAYSWING);
                break;
            case PLAYERSTATE.PS_REPLAYSWING when Swing.Meets(runtime) || m_fPlayerStateTime > LongestStaging:
                SetState(PLAYERSTATE.PS_SHOT);
                break;
            case PLAYERSTATE.PS_SHOT:
                UpdateShotState(runtime);
                break;
            case PLAYERSTATE.PS_SHOTEND:
                UpdateShotEnd(before);
                break;
        }
    }

    /// <summary>A play-off that goes on after a break may only wait for the other one's stroke.</summary>
    bool HasPlayedItsPlayOff => m_bMyPlayer && Room.Host is MatchReferee && Terrain.IsExtraHole() && GetHoleShotCount() > 1;

    /// <summary>The ball is seen where it lies; then the view swings to that of the next shot.</summary>
    void UpdateShotEnd(float before)
    {
        bool isLookedAt = ShotEndLook.Follows(this, Result);
        float rest = Result.IsLost && !isLookedAt ? LostBallTime : BallRestTime;
        if (before <= rest && m_fPlayerStateTime > rest)
        {
            if (isLookedAt) ShotEndLook.Show(this, Result);
            else ShotEndLook.TurnToNextShot(Result);
        }
        CameraManager eye = Eye;
        bool seen = eye.IsPortrait ? eye.IsCeremonyOver : m_fPlayerStateTime > CAMERA_SHOTEND_TIME;
        if (m_playerPacketState != PLAYERSTATE.PS_SHOTSTOP || !seen) return;
        if (MinigameManager.IsRoundOver(Result)) SetState(PLAYERSTATE.PS_MINIGAME_SHOTRESULT);
        // nobody says when a golfer that is watched goes on
        else if (Room.IsMultiStrokeRule && !m_bMyPlayer) SetNextShot(isMulligan: false);
        else GAME_REQ_GAME_SHOT_MOTION();
    }

    /// <summary>In the round or in a story, until the ball rests.</summary>
    bool IsSwinging =>
        PlayerState is PLAYERSTATE.PS_REPLAYSWING or PLAYERSTATE.PS_SHOT or PLAYERSTATE.PS_CINEMASWING or PLAYERSTATE.PS_CINEMASHOT;

    public void LateUpdateTime(float runtime)
    {
        if (m_bMain && PlayerState == PLAYERSTATE.PS_AIM) CGauge.Instance.SetSlope();
        UpdateCaddie(runtime);
        if (m_bMain && IsSwinging && GetClubHead() is { } head) CSwingTrail.Instance?.UpdateSwingTrail(head, IsBallStruck);
        if (m_bMain && IsBallStruck && Eye.TopCamera is { } eye) m_CBall?.RefreshTrail(eye.Transform.Position);
    }
}
