using static pv.CConst;

namespace Plumefrolic;

/// <content>The golfer's animations outside the swing: arriving, standing and celebrating.</content>
public partial class CPlayer
{
    CupCeremony Ceremony => field ??= new CupCeremony(this);

    float m_fNextAnimationTime;

    internal PLAYERANIMATION GetStandAnimation() => ANIMATION_STAND[(int)m_eClubGroup];

    public override bool PlayAnimation(PLAYERANIMATION ani, bool crossfade, bool replay = false, bool hastransition = false,
        float normalizedtime = 0f, bool skipvoice = false)
    {
        if (!base.PlayAnimation(ani, crossfade, replay, hastransition, normalizedtime, skipvoice)) return false;
        m_fNextAnimationTime = IsPutting() ? RandomSource.Shared.Range(8f, 10f) : RandomSource.Shared.Range(15f, 20f);
        return true;
    }

    internal void PlayStandAnimation(bool crossfade)
    {
        if (PlayAnimation(GetStandAnimation(), crossfade)) m_sPlayerAnimator!.Speed = 1f;
    }

    /// <summary>Plays a gesture of a ceremony.</summary>
    public void PlayDirectingAnimation(PLAYERANIMATION ani, bool crossFade)
    {
        PlayAnimation(ani, crossFade, replay: true);
        m_sPlayerAnimator?.Speed = 1f; // a match may end during the slow part of a swing
        Swing.LookAway();
    }

    /// <summary>Shows the arrival of a golfer who takes over from a teammate. The player doesn't have to wait for it.</summary>
    public void ShowArrival()
    {
        if (PlayerState == PLAYERSTATE.PS_AIM)
            PlayAnimation(IsPutting() ? PLAYERANIMATION.PA_PUTTER_STAND_APPEAR : PLAYERANIMATION.PA_TEEOFF_APPEAR,
                crossfade: true, hastransition: true, skipvoice: true);
    }

    void UpdateAnimation(float runtime)
    {
        if (IsShow()) m_fNextAnimationTime -= runtime; // a hidden golfer shouldn't be heard getting bored
        switch (PlayerState)
        {
            case PLAYERSTATE.PS_PUTTINTRO when m_fPlayerStateTime >= AnimationLength - 0.1f:
                Dissolve.Begin(CAMERA_FADE_TIME);
                SetState(PLAYERSTATE.PS_AIM);
                break;
            case PLAYERSTATE.PS_INTRO:
                UpdateIntro();
                break;
            case PLAYERSTATE.PS_TEEOFF when Clock.RealTime >= m_fEndTeeOffTime:
                EndTeeOff();
                break;
            case PLAYERSTATE.PS_AIM when m_fNextAnimationTime < 0f && (m_bIsTShot || IsPutting())
                && IsAnimatorPlayingAnimation(GetStandAnimation()):
                PlayAnimation(ANIMATION_SECONDSTAND[(int)m_eClubGroup], crossfade: true, hastransition: true);
                break;
            case PLAYERSTATE.PS_AIM when IsAnimatorPlayingAnimation(PLAYERANIMATION.PA_TEEOFF_APPEAR) && AnimationTime >= AnimationLength:
                PlayAnimation(GetStandAnimation(), crossfade: true, replay: true);
                break;
            case PLAYERSTATE.PS_REPLAYSWING:
                Swing.Update(runtime);
                break;
            case PLAYERSTATE.PS_SHOT:
                Swing.FollowThrough(runtime);
                Ceremony.StartCupEffect();
                break;
            case PLAYERSTATE.PS_HOLEIN or PLAYERSTATE.PS_DOUBLEPAR:
                Ceremony.UpdateHoleInCeremony();
                break;
        }
    }

    /// <summary>
    /// Whether the golfer has arrived, or has stepped up to the ball of a later hole. In near-pin games and practice, play starts as soon
    /// as the camera is in place.
    /// </summary>
    bool IsIntroOver()
    {
        const float BeforeEnd = 0.1f;
        bool isNearlyDone = AnimationTime >= AnimationLength - BeforeEnd;
        if (IsArrivalShown) return isNearlyDone || !IsAnimatorPlayingAnimation(PLAYERANIMATION.PA_APPEAR);
        if (m_fPlayerStateTime >= CameraDirection.IntroPlayTime) return true;
        if (RoundCamera.CurrentCam is not IntroCamera { IsEnd: true }) return false;
        // checked last, because at low frame rates the state's time lags behind golfer and camera
        bool hasSteppedUp = isNearlyDone && IsAnimatorPlayingAnimation(PLAYERANIMATION.PA_TEEOFF_APPEAR);
        return hasSteppedUp || Room.IsNearPinGame || Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
    }

    void UpdateIntro()
    {
        if (!IsIntroOver()) return;
        if (!IsArrivalShown) PlayStandAnimation(crossfade: true);
        if (!InGameTalkMgr.Instance.CheckInGameTalkStart()) StartHole();
    }
}
