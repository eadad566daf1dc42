using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Stages a shot or a ceremony: a timeline of events, of which some wait until the golfer says how long a movement takes. At its events the
/// golfer swings and the round goes on. A shot has a <see cref="ShotCamera"/> besides.
/// </summary>
public sealed partial class CameraDirection : SingletonMono<CameraDirection>
{
    /// <summary>A shot's staging has no end of its own: the golfer ends it.</summary>
    const float LongestShot = 100f;

    /// <summary>A run of events, the pauses before some of them, and what happens to the picture meanwhile.</summary>
    readonly record struct Timetable(EVENTTYPE Start, EVENTTYPE End, EventTimeOffset[] Pauses, EventScreenEffect[] Effects);

    readonly Dictionary<EVENTTYPE, float> m_sEventDurationDictionary = [];
    readonly Dictionary<EVENTTYPE, float> m_sEventTimeDictionary = [];
    MessageParam[] mCurDirectionParam = [];
    Timetable timetable;
    float m_fCurTime;
    float m_fSkipTime;
    bool m_bFirstFrame;
    ShotCamera? shot;

    public DIRECTIONTYPE m_eCurCameraDirectionType { get; private set; } = DIRECTIONTYPE.NONE;

    /// <summary>The cameras that are prepared for shots, by their kind.</summary>
    internal SceneObject? ImpactCamera => Object.Child(nameof(ImpactCamera));

    public IMPACTCAMERASET GetImpactCameraSet() => shot?.Set ?? IMPACTCAMERASET.NONE;

    internal IMPACTCAMERAPHASE GetImpactCameraPhase() => shot?.Phase ?? IMPACTCAMERAPHASE.INIT;

    /// <summary>Whether a prepared camera shows this strike, now or in a moment. Else it is seen from where the golfer aimed.</summary>
    public bool HasPreset => shot?.Prepared is not null;

    /// <summary>Whether the eye is led by a prepared camera now.</summary>
    public bool IsPresetShown => shot?.Prepared is { IsShown: true };

    /// <summary>Whether that one shows the golfer, and not the ball.</summary>
    internal bool IsGolferLookedAt => IsPresetShown && shot is { Type: IMPACTCAMERATYPE.LOOKCHARACTER };

    /// <summary>The same beside the golfer, not where a course takes the ball over. A putt may be shown so until it rests.</summary>
    internal bool ShowsStrike => IsPresetShown && shot is { Takeover: null, Type: not IMPACTCAMERATYPE.PUTT };

    /// <summary>
    /// Whether a prepared camera has led the eye since the picture last changed at once: it is near the ground, or goes on from there.
    /// </summary>
    internal bool IsBegunByPreset => shot is { IsBegunByPreset: true };

    /// <summary>
    /// Whether a shot is still seen from where the golfer aimed. An eye that goes after a putt has hardly left that place when the putt's
    /// end is known.
    /// </summary>
    internal bool IsSeenFromAim =>
        shot is { Takeover: null, HasCut: false } && (shot.Phase < IMPACTCAMERAPHASE.CHASE || !CPhysics.Instance.m_bBallTraceEnd);

    /// <summary>How fast the shot is shown, with all its effects.</summary>
    public float ShotReplaySpeed
    {
        get;
        set
        {
            field = value;
            EffectDirector.Instance?.ChangeSpeed(value);
        }
    } = 1f;

    /// <summary>The last event that happened.</summary>
    public EVENTTYPE CurEvent { get; private set; }

    /// <summary>The names over the balls would lie over a golfer's joy.</summary>
    public bool IsEnableBallName => m_eCurCameraDirectionType is not (DIRECTIONTYPE.HOLEIN or DIRECTIONTYPE.AWARD);

    public bool IsPlayingCameraDirection => m_eCurCameraDirectionType != DIRECTIONTYPE.NONE;

    internal static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    /// <summary>Makes the one of a hole, as the game's content has it.</summary>
    public static void Make()
    {
        if (ResourceLoader.LoadPrefab(PathData.PREFAB_REST_PATH + nameof(CameraDirection)) is { } prepared) prepared.Make();
        else new SceneObject(nameof(CameraDirection)).Add<CameraDirection>();
    }

    public void StartCameraDirection(DIRECTIONTYPE type, MessageParam[] parameters)
    {
        Begin(type, parameters);
        if (type != DIRECTIONTYPE.IMPACT || Golfer is not { } golfer) return;
        shot = new ShotCamera(this, golfer, takeover: null);
        PacketTrace.OnGameCameraImpactState(golfer, shot.Set);
    }

    /// <summary>Where a course takes the ball over, the staging begins anew, with the second strike.</summary>
    public void StartImpactCameraCourseSkillDirection(COURSE course, Vector3 curballpos, Vector3 targetpos, float curphysicstime)
    {
        bool fromPreset = IsBegunByPreset;
        EndCameraDirection();
        Begin(DIRECTIONTYPE.IMPACT, []);
        var stand = new CameraStand(curballpos, BallMaths.UnitXZ(targetpos - curballpos));
        if (Golfer is { } golfer) shot = new ShotCamera(this, golfer, new CourseTakeover(course, curphysicstime, stand, fromPreset));
        SetEventDuration(EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART, 0f);
        SetEventDuration(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, 0f);
    }

    Timetable TimetableOf(DIRECTIONTYPE type) => type switch
    {
        DIRECTIONTYPE.IMPACT => new(EVENTTYPE.IMPACT_DIRECTIONSTART, EVENTTYPE.IMPACT_DIRECTIONEND, ImpactTimeOffset, ImpactScreenEffect),
        DIRECTIONTYPE.HOLEIN => new(EVENTTYPE.HOLEIN_DIRECTIONSTART, EVENTTYPE.HOLEIN_DIRECTIONEND, HoleInTimeOffset, HoleInScreenEffect),
        DIRECTIONTYPE.AWARD_PODIUM =>
            new(EVENTTYPE.AWARD_PODIUM_DIRECTIONSTART, EVENTTYPE.AWARD_PODIUM_DIRECTIONEND, AwardPodiumTimeOffset, AwardPodiumScreenEffect),
        _ => new(EVENTTYPE.AWARD_DIRECTIONSTART, EVENTTYPE.AWARD_DIRECTIONEND, AwardTimeOffset, AwardScreenEffect),
    };

    void Begin(DIRECTIONTYPE type, MessageParam[] parameters)
    {
        m_eCurCameraDirectionType = type;
        mCurDirectionParam = parameters;
        m_sEventDurationDictionary.Clear();
        timetable = TimetableOf(type);
        CurEvent = timetable.Start;
        for (EVENTTYPE step = timetable.Start; step <= timetable.End; step++)
            if (!WaitsForMovement(step)) m_sEventDurationDictionary[step] = 0f;
        (m_fCurTime, m_fSkipTime, m_bFirstFrame, m_nCurScreenEffectIndex) = (0f, 0f, true, 0);
        MakeEventTime();
    }

    /// <summary>The view goes back to the golfer's own.</summary>
    public void EndCameraDirection()
    {
        Eye.EndCeremony();
        EffectTriggerImpact.ClearImpactEffect(Transform); // a skill has some while it is called, before any staging
        if (!IsPlayingCameraDirection) return;
        m_eCurCameraDirectionType = DIRECTIONTYPE.NONE;
        shot?.End();
        shot = null;
        mCurDirectionParam = [];
        MotionBlur.Enabled = false;
        ShotReplaySpeed = 1f;
        Eye.EndScreenSplit();
        Eye.ResetShake();
    }

    /// <summary>
    /// What the lie, the blow and the skill of a strike show. Where a course takes the ball over, it has effects of its own.
    /// </summary>
    public void PlayImpactEffect(EFFECT_START_TYPE start)
    {
        if (shot is { Takeover: not null } || IsPastStrike) return;
        EffectTriggerImpact.ClearImpactEffect(Transform);
        EffectTriggerImpact.Instance?.PlayImpactEffect(Transform, start);
    }

    /// <summary>A story swings its golfer itself, and a course's skill has none.</summary>
    bool LeadsSwing => shot?.Takeover is null && Golfer?.IsCinemaState() != true && !IsPastStrike;

    /// <summary>The view has come to a ball that was on its way already.</summary>
    static bool IsPastStrike => Golfer?.Swing.m_bShotTimeJump == true;

    /// <summary>The staging goes on from a later moment.</summary>
    public void SkipTime(float time) => m_fSkipTime = time;

    /// <summary>The ball was on its way before anybody looked.</summary>
    public void JoinShot()
    {
        if (Golfer is { } golfer) shot?.Join(golfer);
    }

    /// <summary>The ball has jumped ahead: the eye is there at once.</summary>
    public void ShotSkip()
    {
        if (Golfer is { } golfer) shot?.Skip(golfer);
    }

    static bool WaitsForMovement(EVENTTYPE type) =>
        type is EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART or EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART
        or EVENTTYPE.IMPACT_IMPACTANIMATIONSTART or EVENTTYPE.HOLEIN_CEREMONYANIMATIONSTART
        or EVENTTYPE.AWARD_CEREMONYANIMATIONSTART or EVENTTYPE.AWARD_PODIUM_ANIMATIONSTART;

    /// <summary>Says how long a movement takes. Only the first word counts.</summary>
    public bool SetEventDuration(EVENTTYPE type, float duration)
    {
        if (!IsPlayingCameraDirection || !m_sEventDurationDictionary.TryAdd(type, MathF.Max(duration, 0f))) return false;
        MakeEventTime();
        return true;
    }

    /// <summary>When the events happen, up to the first one whose duration nobody knows yet.</summary>
    void MakeEventTime()
    {
        m_sEventTimeDictionary.Clear();
        float time = 0f;
        for (EVENTTYPE step = timetable.Start; step <= timetable.End; step++)
        {
            foreach (EventTimeOffset pause in timetable.Pauses)
                if (pause.Event == step && step != timetable.Start) time += pause.TimeOffset;
            m_sEventTimeDictionary[step] = time;
            if (!m_sEventDurationDictionary.TryGetValue(step, out float duration)) return;
            time += duration;
        }
    }

    /// <summary>Whether an event comes within so many seconds, or has come.</summary>
    internal bool IsNear(EVENTTYPE type, float seconds) =>
        m_sEventTimeDictionary.TryGetValue(type, out float time) && m_fCurTime > time - seconds;

    public void UpdateTime(float deltatime)
    {
        if (!IsPlayingCameraDirection) return;
        m_fCurTime += m_fSkipTime + (m_bFirstFrame ? 0f : deltatime);
        (m_fSkipTime, m_bFirstFrame) = (0f, false);
        if (CurEvent > EVENTTYPE.IMPACT_DIRECTIONSTART && Golfer is { } golfer) shot?.Step(golfer, deltatime * golfer.Pace);
        RunEvents();
        RunScreenEffects();
    }

    void RunEvents()
    {
        DIRECTIONTYPE running = m_eCurCameraDirectionType;
        while (m_eCurCameraDirectionType == running && CurEvent < timetable.End
            && m_sEventTimeDictionary.TryGetValue(CurEvent + 1, out float time) && m_fCurTime >= time)
        {
            CurEvent++;
            Handle(CurEvent);
        }
    }

    void Handle(EVENTTYPE type)
    {
        switch (type)
        {
            case EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART:
                if (LeadsSwing) Round?.StartImpactUpSwing(crossFade: true);
                if (Golfer?.IsUseSkillCastDirection() != true) PlayImpactEffect(EFFECT_START_TYPE.UPSWING); // a called skill has it already
                break;
            case EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART:
                if (LeadsSwing) Round?.StartImpactDownSwing(crossFade: false);
                break;
            case EVENTTYPE.IMPACT_IMPACTANIMATIONSTART:
                SetEventDuration(type, LongestShot);
                if (Golfer is { } striker && shot?.ShakesAtImpact(striker) == true) Shake(1);
                PlayImpactEffect(EFFECT_START_TYPE.IMPACT);
                break;
            case EVENTTYPE.HOLEIN_CEREMONYANIMATIONSTART:
                MessageQueue.SendEvent("GameRule/StartHoleInCeremony");
                break;
            case EVENTTYPE.AWARD_CEREMONYANIMATIONSTART:
                MessageQueue.SendEvent("GameRule/StartAwardCeremony", mCurDirectionParam);
                break;
            case EVENTTYPE.AWARD_PODIUM_ANIMATIONSTART:
                MessageQueue.SendEvent("GameRule/StartAwardPodium", mCurDirectionParam);
                break;
            case EVENTTYPE.HOLEIN_DIRECTIONEND:
                End("GameRule/EndHoleInDirection", []);
                break;
            case EVENTTYPE.AWARD_DIRECTIONEND:
                End("GameRule/EndAwardDirection", mCurDirectionParam);
                break;
            case EVENTTYPE.IMPACT_DIRECTIONEND or EVENTTYPE.AWARD_PODIUM_DIRECTIONEND:
                EndCameraDirection();
                break;
        }
    }

    void End(string rule, MessageParam[] parameters)
    {
        EndCameraDirection();
        MessageQueue.SendEvent(rule, parameters);
    }
}
