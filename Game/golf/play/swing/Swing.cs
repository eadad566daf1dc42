using static pv.CConst;

namespace Plumefrolic;

/// <summary>
/// One swing. It is created when the golfer addresses the ball, and replaced at the next address. From the press to the ball at rest:
/// <list type="number">
/// <item>The press stops the gauge (CPlayer.Press). Abilities may improve the zone (Swing.Lift).</item>
/// <item>StartShot chooses how the swing is staged, computes the ball's flight (StrikeMaker) and reports it to the host
/// (CPlayer.Requests).</item>
/// <item>Each frame moves the club up, then down: <see cref="Update(float)"/>. At the impact (<see cref="HitsBall"/>), the golfer's state
/// becomes PS_SHOT.</item>
/// <item><see cref="Strike"/> plays the sound. The golfer follows through and looks after the ball: <see cref="FollowThrough"/>.</item>
/// <item>The ball is shown along its path until it rests (CPlayer.Flight).</item>
/// </list>
/// </summary>
public sealed partial class Swing(CPlayer golfer)
{
    /// <summary>Seconds before the impact at which the ball leaves, so that it doesn't seem to stick to the club.</summary>
    const float ImpactLead = 0.02f;

    /// <summary>Seconds after the strike until the golfer reacts, if it is shown.</summary>
    const float LookFinishTime = 0.45f;

    float m_fSwingTime;
    bool m_bUpSwing = true;
    bool m_bAfterSwing;
    PLAYERANIMATION m_eAfterSwingAnimation = PLAYERANIMATION.PA_COUNT;
    float strikeTime;

    /// <summary>The zone that the player hit.</summary>
    public eIMPACT_ZONE m_eCrushPrev { get; set; } = eIMPACT_ZONE.MAX;

    /// <summary>The zones of the upgrade, in order.</summary>
    public List<eIMPACT_ZONE> m_sCrushList { get; } = [];

    /// <summary>The position in the upgraded zone.</summary>
    public float m_fCrushZoneRatio { get; set; }

    /// <summary>The abilities that the press has activated.</summary>
    public List<AbilityData> m_sImpactAbilityList { get; } = [];

    /// <summary>Whether the putt is short enough to be played automatically.</summary>
    public AUTOPUTTTYPE m_eAutoPuttType { get; set; }

    /// <summary>Set if the view arrives when the ball is already moving.</summary>
    public bool m_bShotTimeJump { get; set; }

    /// <summary>Set once the cup's effect has started.</summary>
    public bool m_bHoleInSuccessDirection { get; set; }

    /// <summary>Set while the golfer celebrates or shows disappointment.</summary>
    public bool m_bHoleInDirection { get; set; }

    /// <summary>Seconds since the ball came to rest.</summary>
    public float m_fRestTime { get; set; }

    /// <summary>Whether the club is still on its way up.</summary>
    public bool IsRising => m_bUpSwing;

    /// <summary>Seconds since the ball was struck; negative before it.</summary>
    public float SecondsSinceStrike => golfer.IsBallStruck ? Clock.Time - strikeTime : m_fSwingTime - GetImpactTime();

    /// <summary>Whether the golfer taps in a conceded putt, in a single animation.</summary>
    public bool IsTapIn => m_eAutoPuttType == AUTOPUTTTYPE.LONGAUTO;

    PLAYERANIMATION GetUpSwingAnimation() => IsTapIn ? PLAYERANIMATION.PA_CONCEDE
        : golfer.IsShortPutting() ? PLAYERANIMATION.PA_PUTTERSHORT_UPSWING : ANIMATION_UPSWING[(int)golfer.m_eClubGroup];

    PLAYERANIMATION GetDownSwingAnimation() =>
        golfer.IsShortPutting() ? PLAYERANIMATION.PA_PUTTERSHORT_DOWNSWING : ANIMATION_DOWNSWING[(int)golfer.m_eClubGroup];

    /// <summary>Seconds from the start of the swing to its top.</summary>
    public float GetTopSwingTime()
    {
        if (IsTapIn) return AutoPutt.ConcedeTopTime;
        if (golfer.IsUseSkillCastDirection()) return 0f;
        int group = (int)golfer.m_eClubGroup;
        return ANIMATION_TOPSWING_FRAME[group] / ANIMATION_TOPSWING_FRAMERATE[group] / GameEngine.m_fUpSwingAniSpeed;
    }

    /// <summary>Seconds from the start of the swing to the impact.</summary>
    public float GetImpactTime()
    {
        if (IsTapIn) return golfer.AutoPutt.GetConcedeImpactTime();
        if (IsStaged) return StagedSwing.GetStrikeTime(m_eShotDirection);
        return GetTopSwingTime() + TopToImpact / DownSwingSpeed;
    }

    /// <summary>The seconds of the downswing animation until the impact.</summary>
    float TopToImpact =>
        ANIMATION_TOPTOIMPACTSWING_FRAME[(int)golfer.m_eClubGroup] / ANIMATION_TOPTOIMPACTSWING_FRAMERATE[(int)golfer.m_eClubGroup];

    /// <summary>The downswing is faster with a special skill.</summary>
    float DownSwingSpeed => golfer.IsUseSkillCastDirection()
        ? TopToImpact / (GetSkillCastImpactTime() - GetSkillCastCutTime())
        : GameEngine.m_fDownSwingAniSpeed;

    public void PlayUpSwingAnimation(bool crossFade)
    {
        if (golfer.IsUseSkillCastDirection()) return; // the club is up already
        if (golfer.PlayAnimation(GetUpSwingAnimation(), crossFade, replay: true))
            golfer.m_sPlayerAnimator!.Speed = GameEngine.m_fUpSwingAniSpeed;
    }

    public void PlayDownSwingAnimation(bool crossFade)
    {
        m_bUpSwing = false;
        if (IsTapIn) return;
        bool cast = golfer.IsUseSkillCastDirection();
        if (golfer.PlayAnimation(GetDownSwingAnimation(), crossFade || cast, replay: true))
            golfer.m_sPlayerAnimator!.Speed = DownSwingSpeed;
        if (!golfer.m_bMain) return;
        if ((cast || IsStaged) && golfer.GetClubObjects()[(int)golfer.m_eClubGroup] is { } club)
            golfer.Object.GetOrAdd<ClubAfterimage>().StartAfterimage(club);
        SwingTrails.Begin(golfer, cast, isNormalSwing: !IsStaged && !golfer.Cinema.m_bCinemaState);
    }

    /// <summary>
    /// Reports the durations of the swing's parts to the camera sequence, which then starts the downswing. The clock doesn't depend on the
    /// model, so that a golfer whose model failed to load can still strike the ball.
    /// </summary>
    public void Update(float runtime)
    {
        CameraDirection? direction = CameraDirection.Instance;
        float top = GetTopSwingTime();
        if (m_bUpSwing) direction?.SetEventDuration(EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART, top);
        else direction?.SetEventDuration(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, GetImpactTime() - top);
        if (direction is null && m_fSwingTime >= top && m_bUpSwing) PlayDownSwingAnimation(crossFade: false);
        m_fSwingTime += runtime;
        UpdateStaging(runtime);
        PlaySwingSounds(runtime);
    }

    /// <summary>Whether the club hits the ball in this frame.</summary>
    public bool HitsBall(float runtime) => !m_bUpSwing && m_fSwingTime >= GetImpactTime() - runtime - ImpactLead;

    public void Strike(eIMPACT_ZONE zone)
    {
        strikeTime = Clock.Time;
        golfer.m_sPlayerAnimator?.Speed = 1f; // a staged swing may have changed the speed
        CameraDirection.Instance?.ShotReplaySpeed = 1f;
        m_eAfterSwingAnimation = ChooseFinish(zone);
        if (m_bShotTimeJump) // too late for the sound of the strike, and the swing is over
        {
            m_bUpSwing = false;
            golfer.PlayAnimation(GetDownSwingAnimation(), crossfade: false, replay: true, normalizedtime: 1f, skipvoice: true);
            return;
        }
        PlayShotSound(zone);
        PlayShotEffect();
    }

    PLAYERANIMATION ChooseFinish(eIMPACT_ZONE zone) => golfer.m_eClubGroup switch
    {
        _ when m_eShotDirection == SHOTDIRECTION.SD_LOOKCHARACTER => ChooseShownFinish(zone),
        eCLUB_GROUP.CG_DRIVER or eCLUB_GROUP.CG_WOODS when zone == eIMPACT_ZONE.PERFECT => PLAYERANIMATION.PA_DRIVER_FINISH_PERFECT,
        eCLUB_GROUP.CG_DRIVER or eCLUB_GROUP.CG_WOODS => PLAYERANIMATION.PA_DRIVER_FINISH,
        eCLUB_GROUP.CG_IRON => PLAYERANIMATION.PA_IRON_FINISH,
        _ => PLAYERANIMATION.PA_COUNT,
    };

    public void FollowThrough(float runtime)
    {
        if (isGesturing) return;
        m_fLookIKRatio = MathF.Min(1f, m_fLookIKRatio + runtime);
        bool lookedAt = m_eShotDirection == SHOTDIRECTION.SD_LOOKCHARACTER && golfer.GetStateTime() > LookFinishTime;
        if (m_bAfterSwing || m_eAfterSwingAnimation == PLAYERANIMATION.PA_COUNT
            || !lookedAt && golfer.AnimationTime < golfer.AnimationLength) return;
        m_bAfterSwing = true;
        golfer.PlayAnimation(m_eAfterSwingAnimation, crossfade: m_eAfterSwingAnimation != PLAYERANIMATION.PA_DRIVER_FINISH_PERFECT);
    }
}
