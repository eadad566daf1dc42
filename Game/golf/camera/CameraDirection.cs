namespace Plumefrolic;

/// <summary>
/// Stages a shot or a ceremony: a timeline of events, of which some wait until the golfer says how long a movement takes. At its events the
/// golfer swings, the round goes on and the camera follows.
/// </summary>
public sealed class CameraDirection : SingletonMono<CameraDirection>
{
    /// <summary>A shot's staging has no end of its own: the golfer ends it.</summary>
    const float LongestShot = 100f;

    /// <summary>Seconds for which a hole is shown before the golfer steps up.</summary>
    public const float IntroPlayTime = 5f;

    /// <summary>So long before the ball rests in the cup, its success is greeted.</summary>
    public const float ImpactHoleInSuccessPreStart = 0.4f;

    /// <summary>Seconds between the ball in the cup and the golfer's joy.</summary>
    public const float ImpactHoleInSuccessSkipTime = 1.4f;

    readonly Dictionary<EVENTTYPE, float> durations = [];
    MessageParam[] mCurDirectionParam = [];
    EVENTTYPE m_eEndEvent;
    float m_fCurTime;
    float nextEventTime;
    bool m_bFirstFrame;

    public DIRECTIONTYPE m_eCurCameraDirectionType { get; private set; } = DIRECTIONTYPE.NONE;

    /// <summary>The last event that happened.</summary>
    public EVENTTYPE CurEvent { get; private set; }

    public bool IsPlayingCameraDirection => m_eCurCameraDirectionType != DIRECTIONTYPE.NONE;

    static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    public void StartCameraDirection(DIRECTIONTYPE type, MessageParam[] parameters)
    {
        m_eCurCameraDirectionType = type;
        mCurDirectionParam = parameters;
        durations.Clear();
        (CurEvent, m_eEndEvent) = type switch
        {
            DIRECTIONTYPE.IMPACT => (EVENTTYPE.IMPACT_DIRECTIONSTART, EVENTTYPE.IMPACT_DIRECTIONEND),
            DIRECTIONTYPE.HOLEIN => (EVENTTYPE.HOLEIN_DIRECTIONSTART, EVENTTYPE.HOLEIN_DIRECTIONEND),
            DIRECTIONTYPE.HOLERESULT => (EVENTTYPE.HOLERESULT_DIRECTIONSTART, EVENTTYPE.HOLERESULT_DIRECTIONEND),
            _ => (EVENTTYPE.AWARD_DIRECTIONSTART, EVENTTYPE.AWARD_DIRECTIONEND),
        };
        (m_fCurTime, nextEventTime, m_bFirstFrame) = (0f, 0f, true);
    }

    public void EndCameraDirection()
    {
        if (!IsPlayingCameraDirection) return;
        m_eCurCameraDirectionType = DIRECTIONTYPE.NONE;
        CameraManager.Instance?.EndFollow();
    }

    /// <summary>Says how long a movement takes. Only the first word counts.</summary>
    public bool SetEventDuration(EVENTTYPE type, float duration) => durations.TryAdd(type, MathF.Max(duration, 0f));

    public void UpdateTime(float deltatime)
    {
        if (!IsPlayingCameraDirection) return;
        if (!m_bFirstFrame) m_fCurTime += deltatime;
        m_bFirstFrame = false;
        DIRECTIONTYPE running = m_eCurCameraDirectionType;
        while (m_eCurCameraDirectionType == running && CurEvent < m_eEndEvent && IsOver(CurEvent) && m_fCurTime >= nextEventTime + DurationOf(CurEvent))
        {
            nextEventTime += DurationOf(CurEvent);
            CurEvent++;
            Handle(CurEvent);
        }
    }

    static bool WaitsForMovement(EVENTTYPE type) => type is EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART or EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART
        or EVENTTYPE.IMPACT_IMPACTANIMATIONSTART or EVENTTYPE.HOLEIN_CEREMONYANIMATIONSTART or EVENTTYPE.HOLERESULT_CEREMONYANIMATIONSTART
        or EVENTTYPE.AWARD_CEREMONYANIMATIONSTART;

    bool IsOver(EVENTTYPE type) => !WaitsForMovement(type) || durations.ContainsKey(type);

    float DurationOf(EVENTTYPE type) => durations.GetValueOrDefault(type);

    void Handle(EVENTTYPE type)
    {
        switch (type)
        {
            case EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART:
                Round?.StartImpactUpSwing(crossFade: true);
                break;
            case EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART:
                Round?.StartImpactDownSwing(crossFade: false);
                break;
            case EVENTTYPE.IMPACT_IMPACTANIMATIONSTART:
                SetEventDuration(type, LongestShot);
                CameraManager.Instance?.FollowBall();
                break;
            case EVENTTYPE.HOLEIN_CEREMONYANIMATIONSTART:
                MessageQueue.SendEvent("GameRule/StartHoleInCeremony");
                break;
            case EVENTTYPE.HOLERESULT_CEREMONYANIMATIONSTART:
                MessageQueue.SendEvent("GameRule/StartHoleResultCeremony", mCurDirectionParam);
                break;
            case EVENTTYPE.AWARD_CEREMONYANIMATIONSTART:
                MessageQueue.SendEvent("GameRule/StartAwardCeremony", mCurDirectionParam);
                break;
            case EVENTTYPE.HOLEIN_DIRECTIONEND:
                End("GameRule/EndHoleInDirection", []);
                break;
            case EVENTTYPE.HOLERESULT_DIRECTIONEND:
                End("GameRule/EndHoleResultDirection", mCurDirectionParam);
                break;
            case EVENTTYPE.AWARD_DIRECTIONEND:
                End("GameRule/EndAwardDirection", mCurDirectionParam);
                break;
            case EVENTTYPE.IMPACT_DIRECTIONEND:
                EndCameraDirection();
                break;
        }
    }

    void End(string rule, MessageParam[] parameters)
    {
        EndCameraDirection();
        MessageQueue.SendEvent(rule, parameters);
    }

    /// <summary>The ball has jumped ahead: the camera is there at once.</summary>
    public void ShotSkip() => CameraManager.Instance?.CatchUp();
}
