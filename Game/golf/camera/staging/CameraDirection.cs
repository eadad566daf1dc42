using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Stages a shot or a ceremony as a timeline of events, some of which wait until the golfer reports how long a movement takes. The events
/// start the swing and advance the round. A shot also has a <see cref="ShotCamera"/>.
/// </summary>
public sealed partial class CameraDirection : SingletonMono<CameraDirection>
{
    /// <summary>The sequence of a shot has no end of its own: the golfer ends it.</summary>
    const float MaxShotDuration = 100f;

    /// <summary>A range of events, the pauses before some of them, and the screen effects in between.</summary>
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

    /// <summary>The preset cameras for shots, by type.</summary>
    internal SceneObject? ImpactCamera => Object.FindChild(nameof(ImpactCamera));

    public IMPACTCAMERASET GetImpactCameraSet() => shot?.Set ?? IMPACTCAMERASET.NONE;

    internal IMPACTCAMERAPHASE GetImpactCameraPhase() => shot?.Phase ?? IMPACTCAMERAPHASE.INIT;

    /// <summary>Whether a preset camera shows this strike, now or in a moment. Otherwise it is seen from where the golfer aimed.</summary>
    public bool HasPreset => shot?.Preset is not null;

    /// <summary>Whether a preset camera is in control now.</summary>
    public bool IsPresetShown => shot?.Preset is { IsShown: true };

    /// <summary>Whether the preset camera shows the golfer rather than the ball.</summary>
    internal bool IsLookingAtGolfer => IsPresetShown && shot is { Type: IMPACTCAMERATYPE.LOOKCHARACTER };

    /// <summary>
    /// Whether a preset camera shows the strike beside the golfer. That excludes course skills, and putts, which may be shown that way
    /// until the ball rests.
    /// </summary>
    internal bool ShowsStrike => IsPresetShown && shot is { Takeover: null, Type: not IMPACTCAMERATYPE.PUTT };

    /// <summary>
    /// Whether a preset camera has been in control since the last cut, so that the view is close to the ground or continues from there.
    /// </summary>
    internal bool StartedWithPreset => shot is { StartedWithPreset: true };

    /// <summary>
    /// Whether a shot is still seen from where the golfer aimed. A camera that follows a putt has hardly moved when the end of the putt is
    /// known.
    /// </summary>
    internal bool IsSeenFromAim =>
        shot is { Takeover: null, HasCut: false } && (shot.Phase < IMPACTCAMERAPHASE.CHASE || !CPhysics.Instance.m_bBallTraceEnd);

    /// <summary>The playback speed of the shot and all its effects.</summary>
    public float ShotReplaySpeed
    {
        get;
        set
        {
            field = value;
            EffectDirector.Instance?.ChangeSpeed(value);
        }
    } = 1f;

    /// <summary>The latest event.</summary>
    public EVENTTYPE CurEvent { get; private set; }

    /// <summary>Whether names are shown above the balls; they would cover a golfer's celebration.</summary>
    public bool IsEnableBallName => m_eCurCameraDirectionType is not (DIRECTIONTYPE.HOLEIN or DIRECTIONTYPE.AWARD);

    public bool IsPlayingCameraDirection => m_eCurCameraDirectionType != DIRECTIONTYPE.NONE;

    internal static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    /// <summary>Creates the instance for a hole, from the game's content if it has one.</summary>
    public static void Create()
    {
        if (ResourceLoader.LoadPrefab(PathData.PREFAB_REST_PATH + nameof(CameraDirection)) is { } template) template.Create();
        else new SceneObject(nameof(CameraDirection)).Add<CameraDirection>();
    }

    public void StartCameraDirection(DIRECTIONTYPE type, MessageParam[] parameters)
    {
        BeginSequence(type, parameters);
        if (type != DIRECTIONTYPE.IMPACT || Golfer is not { } golfer) return;
        shot = new ShotCamera(this, golfer, takeover: null);
        PacketTrace.OnGameCameraImpactState(golfer, shot.Set);
    }

    /// <summary>Restarts the sequence when a course takes over the ball, like a second strike.</summary>
    public void StartImpactCameraCourseSkillDirection(COURSE course, Vector3 curballpos, Vector3 targetpos, float curphysicstime)
    {
        bool startedWithPreset = StartedWithPreset;
        EndCameraDirection();
        BeginSequence(DIRECTIONTYPE.IMPACT, []);
        var anchor = new CameraAnchor(curballpos, BallMaths.UnitXZ(targetpos - curballpos));
        if (Golfer is { } golfer)
            shot = new ShotCamera(this, golfer, new CourseTakeover(course, curphysicstime, anchor, startedWithPreset));
        SetEventDuration(EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART, 0f);
        SetEventDuration(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, 0f);
    }

    Timetable GetTimetable(DIRECTIONTYPE type) => type switch
    {
        DIRECTIONTYPE.IMPACT => new(EVENTTYPE.IMPACT_DIRECTIONSTART, EVENTTYPE.IMPACT_DIRECTIONEND, ImpactTimeOffset, ImpactScreenEffect),
        DIRECTIONTYPE.HOLEIN => new(EVENTTYPE.HOLEIN_DIRECTIONSTART, EVENTTYPE.HOLEIN_DIRECTIONEND, HoleInTimeOffset, HoleInScreenEffect),
        DIRECTIONTYPE.AWARD_PODIUM =>
            new(EVENTTYPE.AWARD_PODIUM_DIRECTIONSTART, EVENTTYPE.AWARD_PODIUM_DIRECTIONEND, AwardPodiumTimeOffset, AwardPodiumScreenEffect),
        _ => new(EVENTTYPE.AWARD_DIRECTIONSTART, EVENTTYPE.AWARD_DIRECTIONEND, AwardTimeOffset, AwardScreenEffect),
    };

    void BeginSequence(DIRECTIONTYPE type, MessageParam[] parameters)
    {
        m_eCurCameraDirectionType = type;
        mCurDirectionParam = parameters;
        m_sEventDurationDictionary.Clear();
        timetable = GetTimetable(type);
        CurEvent = timetable.Start;
        for (EVENTTYPE eventType = timetable.Start; eventType <= timetable.End; eventType++)
            if (!WaitsForMovement(eventType)) m_sEventDurationDictionary[eventType] = 0f;
        (m_fCurTime, m_fSkipTime, m_bFirstFrame, m_nCurScreenEffectIndex) = (0f, 0f, true, 0);
        MakeEventTime();
    }

    /// <summary>Ends the sequence and returns to the golfer's own view.</summary>
    public void EndCameraDirection()
    {
        RoundCamera.EndCeremony();
        EffectTriggerImpact.ClearImpactEffect(Transform); // casting a skill starts effects before any sequence
        if (!IsPlayingCameraDirection) return;
        m_eCurCameraDirectionType = DIRECTIONTYPE.NONE;
        shot?.End();
        shot = null;
        mCurDirectionParam = [];
        MotionBlur.Enabled = false;
        ShotReplaySpeed = 1f;
        RoundCamera.EndScreenSplit();
        RoundCamera.ResetShake();
    }

    /// <summary>Plays the effects of a strike by lie, impact and skill. A course that takes over the ball has its own effects.</summary>
    public void PlayImpactEffect(EFFECT_START_TYPE start)
    {
        if (shot is { Takeover: not null } || JoinedAfterStrike) return;
        EffectTriggerImpact.ClearImpactEffect(Transform);
        EffectTriggerImpact.Instance?.PlayImpactEffect(Transform, start);
    }

    /// <summary>Whether the sequence controls the swing. Cinematic scenes do it themselves, and course skills have no swing.</summary>
    bool ControlsSwing => shot?.Takeover is null && Golfer?.IsCinemaState() != true && !JoinedAfterStrike;

    /// <summary>Whether the player joined when the ball was already moving.</summary>
    static bool JoinedAfterStrike => Golfer?.Swing.m_bShotTimeJump == true;

    /// <summary>Continues the sequence at a later time.</summary>
    public void SkipTime(float time) => m_fSkipTime = time;

    /// <summary>Called when the player joins while the ball is already moving.</summary>
    public void JoinShot()
    {
        if (Golfer is { } golfer) shot?.Join(golfer);
    }

    /// <summary>Moves the camera to a ball that has jumped ahead.</summary>
    public void ShotSkip()
    {
        if (Golfer is { } golfer) shot?.Skip(golfer);
    }

    static bool WaitsForMovement(EVENTTYPE type) =>
        type is EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART or EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART
        or EVENTTYPE.IMPACT_IMPACTANIMATIONSTART or EVENTTYPE.HOLEIN_CEREMONYANIMATIONSTART
        or EVENTTYPE.AWARD_CEREMONYANIMATIONSTART or EVENTTYPE.AWARD_PODIUM_ANIMATIONSTART;

    /// <summary>Sets how long a movement takes. Only the first call counts.</summary>
    public bool SetEventDuration(EVENTTYPE type, float duration)
    {
        if (!IsPlayingCameraDirection || !m_sEventDurationDictionary.TryAdd(type, MathF.Max(duration, 0f))) return false;
        MakeEventTime();
        return true;
    }

    /// <summary>Computes when the events happen, up to the first one with an unknown duration.</summary>
    void MakeEventTime()
    {
        m_sEventTimeDictionary.Clear();
        float time = 0f;
        for (EVENTTYPE eventType = timetable.Start; eventType <= timetable.End; eventType++)
        {
            foreach (EventTimeOffset pause in timetable.Pauses)
                if (pause.Event == eventType && eventType != timetable.Start) time += pause.TimeOffset;
            m_sEventTimeDictionary[eventType] = time;
            if (!m_sEventDurationDictionary.TryGetValue(eventType, out float duration)) return;
            time += duration;
        }
    }

    /// <summary>Whether an event comes within the given time or has already happened.</summary>
    internal bool IsDueWithin(EVENTTYPE type, float seconds) =>
        m_sEventTimeDictionary.TryGetValue(type, out float time) && m_fCurTime > time - seconds;

    public void UpdateTime(float deltatime)
    {
        if (!IsPlayingCameraDirection) return;
        m_fCurTime += m_fSkipTime + (m_bFirstFrame ? 0f : deltatime);
        (m_fSkipTime, m_bFirstFrame) = (0f, false);
        if (CurEvent > EVENTTYPE.IMPACT_DIRECTIONSTART && Golfer is { } golfer) shot?.Step(golfer, deltatime * golfer.PlaySpeed);
        RunEvents();
        RunScreenEffects();
    }

    void RunEvents()
    {
        DIRECTIONTYPE startedType = m_eCurCameraDirectionType;
        while (m_eCurCameraDirectionType == startedType && CurEvent < timetable.End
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
                if (ControlsSwing) Round?.StartImpactUpSwing(crossFade: true);
                if (Golfer?.IsUseSkillCastDirection() != true) PlayImpactEffect(EFFECT_START_TYPE.UPSWING); // a skill cast has played it
                break;
            case EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART:
                if (ControlsSwing) Round?.StartImpactDownSwing(crossFade: false);
                break;
            case EVENTTYPE.IMPACT_IMPACTANIMATIONSTART:
                SetEventDuration(type, MaxShotDuration);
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

    void End(string eventName, MessageParam[] parameters)
    {
        EndCameraDirection();
        MessageQueue.SendEvent(eventName, parameters);
    }
}
