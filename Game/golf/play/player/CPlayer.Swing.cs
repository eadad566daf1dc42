using static pv.CConst;

namespace Plumefrolic;

/// <content>The golfer's movements from address to finish, and the clock that the shot hangs on.</content>
public partial class CPlayer
{
    float m_fSwingTime;
    float m_fNextAnimationTime;
    bool m_bUpSwing;
    bool m_bAfterSwing;
    PLAYERANIMATION m_eAfterSwingAnimation = PLAYERANIMATION.PA_COUNT;

    void ForgetSwing()
    {
        m_bUpSwing = m_bAfterSwing = false;
        m_fLookIKRatio = 0f;
        m_bUpSwingSoundPlayed = m_bDownSwingSoundPlayed = m_bShotSoundPlayed = false;
        m_eAfterSwingAnimation = PLAYERANIMATION.PA_COUNT;
    }

    PLAYERANIMATION GetStandAnimation() => ANIMATION_STAND[(int)m_eClubGroup];

    PLAYERANIMATION GetUpSwingAnimation() => IsConceding ? PLAYERANIMATION.PA_CONCEDE : IsShortPutting() ? PLAYERANIMATION.PA_PUTTERSHORT_UPSWING : ANIMATION_UPSWING[(int)m_eClubGroup];

    /// <summary>One movement in which the golfer taps a given putt in.</summary>
    bool IsConceding => m_eAutoPuttType == AUTOPUTTTYPE.LONGAUTO;

    PLAYERANIMATION GetDownSwingAnimation() => IsShortPutting() ? PLAYERANIMATION.PA_PUTTERSHORT_DOWNSWING : ANIMATION_DOWNSWING[(int)m_eClubGroup];

    /// <summary>Seconds from the begin of the swing to its top.</summary>
    public float GetTopSwingTime()
    {
        if (IsConceding) return ConcedeTop;
        if (IsUseSkillCastDirection()) return 0f;
        int group = (int)m_eClubGroup;
        return ANIMATION_TOPSWING_FRAME[group] / ANIMATION_TOPSWING_FRAMERATE[group] / Engine.m_fUpSwingAniSpeed;
    }

    /// <summary>Seconds from the begin of the swing to the ball.</summary>
    public float GetImpactTime()
    {
        if (IsConceding) return GetConcedeImpactTime();
        if (IsSwingStaged) return StagedSwing.StrikeOf(m_eShotDirection);
        return GetTopSwingTime() + TopToImpact / DownSwingSpeed;
    }

    /// <summary>Seconds of the downswing's movement until the club meets the ball.</summary>
    float TopToImpact => ANIMATION_TOPTOIMPACTSWING_FRAME[(int)m_eClubGroup] / ANIMATION_TOPTOIMPACTSWING_FRAMERATE[(int)m_eClubGroup];

    /// <summary>With a special skill the golfer strikes faster than ever.</summary>
    float DownSwingSpeed => IsUseSkillCastDirection()
        ? TopToImpact / (GetSkillCastImpactTime() - GetSkillCastCutTime())
        : Engine.m_fDownSwingAniSpeed;

    public override bool PlayAnimation(PLAYERANIMATION ani, bool crossfade, bool replay = false, bool hastransition = false,
        float normalizedtime = 0f, bool skipvoice = false)
    {
        if (!base.PlayAnimation(ani, crossfade, replay, hastransition, normalizedtime, skipvoice)) return false;
        m_fNextAnimationTime = IsPutting() ? RandomSource.Shared.Range(8f, 10f) : RandomSource.Shared.Range(15f, 20f);
        return true;
    }

    void PlayStandAnimation(bool crossfade)
    {
        if (PlayAnimation(GetStandAnimation(), crossfade)) m_sPlayerAnimator!.Speed = 1f;
    }

    public void PlayUpSwingAnimation(bool crossFade)
    {
        if (IsUseSkillCastDirection()) return; // the club is up already
        if (PlayAnimation(GetUpSwingAnimation(), crossFade, replay: true)) m_sPlayerAnimator!.Speed = Engine.m_fUpSwingAniSpeed;
    }

    public void PlayDownSwingAnimation(bool crossFade)
    {
        m_bUpSwing = false;
        if (IsConceding) return;
        if (PlayAnimation(GetDownSwingAnimation(), crossFade || IsUseSkillCastDirection(), replay: true)) m_sPlayerAnimator!.Speed = DownSwingSpeed;
        if (m_bMain && (IsUseSkillCastDirection() || IsSwingStaged) && GetClubObjects()[(int)m_eClubGroup] is { } club)
            Object.GetOrAdd<ClubAfterimage>().StartAfterimage(club);
        if (m_bMain && !IsPutting() && GetImpactZone() <= eIMPACT_ZONE.NICE) CSwingTrail.Instance?.Begin(GetImpactZone());
    }

    /// <summary>A gesture of a ceremony.</summary>
    public void PlayDirectingAnimation(PLAYERANIMATION ani, bool crossFade)
    {
        PlayAnimation(ani, crossFade, replay: true);
        m_fLookIKRatio = 0f;
    }

    PLAYERANIMATION ChooseFinish(eIMPACT_ZONE zone) => m_eClubGroup switch
    {
        _ when m_eShotDirection == SHOTDIRECTION.SD_LOOKCHARACTER => ChooseLookedAtFinish(zone),
        eCLUB_GROUP.CG_DRIVER or eCLUB_GROUP.CG_WOODS when zone == eIMPACT_ZONE.PERFECT => PLAYERANIMATION.PA_DRIVER_FINISH_PERFECT,
        eCLUB_GROUP.CG_DRIVER or eCLUB_GROUP.CG_WOODS => PLAYERANIMATION.PA_DRIVER_FINISH,
        eCLUB_GROUP.CG_IRON => PLAYERANIMATION.PA_IRON_FINISH,
        _ => PLAYERANIMATION.PA_COUNT,
    };

    void UpdateAnimation(float runtime)
    {
        m_fNextAnimationTime -= runtime;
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
            case PLAYERSTATE.PS_AIM when m_fNextAnimationTime < 0f && (m_bIsTShot || IsPutting()) && IsAnimatorPlayingAnimation(GetStandAnimation()):
                PlayAnimation(ANIMATION_SECONDSTAND[(int)m_eClubGroup], crossfade: true, hastransition: true);
                break;
            case PLAYERSTATE.PS_REPLAYSWING:
                UpdateSwing(runtime);
                break;
            case PLAYERSTATE.PS_SHOT:
                UpdateFollowThrough(runtime);
                break;
            case PLAYERSTATE.PS_HOLEIN or PLAYERSTATE.PS_DOUBLEPAR:
                UpdateHoleInCeremony();
                break;
        }
    }

    void UpdateIntro()
    {
        float length = IsFirstHole() && AnimationLength > 0f ? AnimationLength - 0.1f : CameraDirection.IntroPlayTime;
        if (m_fPlayerStateTime >= length && !InGameTalkMgr.Instance.CheckInGameTalkStart()) StartHole();
    }

    /// <summary>
    /// Tells the staging how long the parts of the swing take; in return it starts the downswing. The clock runs on its own, so that a golfer
    /// whose model never loaded still hits the ball.
    /// </summary>
    void UpdateSwing(float runtime)
    {
        CameraDirection? direction = CameraDirection.Instance;
        float top = GetTopSwingTime();
        if (m_bUpSwing) direction?.SetEventDuration(EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART, top);
        else direction?.SetEventDuration(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, GetImpactTime() - top);
        if (direction is null && m_fSwingTime >= top && m_bUpSwing) PlayDownSwingAnimation(crossFade: false);
        m_fSwingTime += runtime;
        UpdateStagedSwing(runtime);
        PlayUpSwingSound();
        if (m_fSwingTime > GetImpactTime() - runtime - ImpactLead - WhooshLead) PlayDownSwingSound();
    }

    void UpdateFollowThrough(float runtime)
    {
        m_fLookIKRatio = MathF.Min(1f, m_fLookIKRatio + runtime);
        bool lookedAt = m_eShotDirection == SHOTDIRECTION.SD_LOOKCHARACTER && m_fPlayerStateTime > LookFinishTime;
        bool swungOut = !m_bAfterSwing && (lookedAt || AnimationTime >= AnimationLength);
        if (swungOut && m_eAfterSwingAnimation != PLAYERANIMATION.PA_COUNT)
        {
            m_bAfterSwing = true;
            PlayAnimation(m_eAfterSwingAnimation, crossfade: m_eAfterSwingAnimation != PLAYERANIMATION.PA_DRIVER_FINISH_PERFECT);
        }
        if (m_bHoleInSuccessDirection || m_playerPacketState < PLAYERSTATE.PS_SHOTINFO
            || !CPhysics.Instance.IsAboutToStop(CameraDirection.ImpactHoleInSuccessPreStart)) return;
        m_bHoleInSuccessDirection = true;
        if (Room.IsNearPinGame || !m_bShotResultIsHoleIn && !m_bShotResultIsDoublePar) return; // near the pin only distances count
        Round?.StartImpactHoleInSuccess();
        if (m_bShotResultIsHoleIn && IsLongPutting() && Result.Score <= eSCORE.SCORE_PAR && RandomSource.Shared.Chance(0.5f))
            PlayAnimationVoice(PLAYERANIMATION.PA_PUTTERLONG_SUCCESS, -1f);
    }

    /// <summary>After a good score from off the green the cup has more to show.</summary>
    bool IsCupSeen => IsPutting() || !m_bShotResultIsHoleIn || Result.Score > eSCORE.SCORE_BIRDIE
        ? m_fPlayerStateTime >= CameraDirection.ImpactHoleInSuccessSkipTime
        : m_fPlayerStateTime >= CameraDirection.ImpactChipInSuccessSkipTime && Eye.IsCeremonyOver;

    void UpdateHoleInCeremony()
    {
        if (m_fPlayerStateTime > LongestStaging)
        {
            Round?.EndHoleInDirection();
        }
        else if (m_bHoleInDirection)
        {
            CameraDirection.Instance?.SetEventDuration(EVENTTYPE.HOLEIN_CEREMONYANIMATIONSTART, AnimationLength);
        }
        else if (IsCupSeen)
        {
            m_bHoleInDirection = true;
            if (Round is { } round) round.StartHoleInDirection(dissolve: true);
        }
    }
}
