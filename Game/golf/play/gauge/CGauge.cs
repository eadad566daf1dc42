using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The gauge of the round. Its cursor moves out and back across the middle, which is at 3.1 seconds on its scale. The zones are arranged
/// around the middle, and the one with the cursor decides the result of a press.
/// </summary>
public sealed partial class CGauge : Singleton<CGauge>
{
    /// <summary>The middle, on the cursor's scale in seconds.</summary>
    const float Middle = 3.1f;

    /// <summary>Keeps other players' presses away from the ends of the gauge, so that rounding errors don't matter.</summary>
    const float MaxRemotePressOffset = 0.99f;

    const float MinZoneWidth = 0.001f;

    /// <summary>
    /// In seconds. After a longer frame, the cursor continues from where the player last saw it, instead of jumping over the zones.
    /// </summary>
    const float MaxFrameTime = 0.1f;

    readonly Dictionary<eIMPACT_ZONE, float> m_fDicGaugeZoneHalfTime = new()
    {
        [eIMPACT_ZONE.PERFECT] = 0f, [eIMPACT_ZONE.NICE] = 0f, [eIMPACT_ZONE.GOOD] = 0f, [eIMPACT_ZONE.NORMAL] = 0f,
        [eIMPACT_ZONE.MISS] = 0f,
    };

    /// <summary>The percentage of the club's full distance.</summary>
    public float m_fPowerPercent;

    /// <summary>Where the cursor was when the shot began.</summary>
    public float m_fImpactTime;

    public eIMPACT_ZONE m_eImpactZone;

    /// <summary>The position of the press in its zone, from 0 at the inner edge to 1 at the outer one.</summary>
    public float m_fImpactZoneRatio;

    public bool m_bEarlyShot;

    /// <summary>Seconds between the press and the middle of the zones.</summary>
    public float m_fOffsetTimeGap;

    float m_fCenterGaugeSpeed = 1f;
    float m_fCenterGaugeHalfTime = 0.25f;

    /// <summary>By how much the slope shifts the zones from the middle.</summary>
    float m_fCenterGaugeOffsetTime;

    public bool m_bGaugeRunState;

    /// <summary>Whether the cursor is on its way back, when it can be stopped.</summary>
    public bool m_bGaugeMoveRight { get; private set; }

    float m_fBarGaugeTime;
    int m_nGaugeShuttleCount;
    float m_fCursorTime;

    /// <summary>Stops the cursor automatically in the middle, for tutorials.</summary>
    public bool BGaugePerfectStop { get; set; }

    /// <summary>The full length of the putting line, in metres.</summary>
    public float m_fDefaultPuttDist;

    public float BeforeCursorTime { get; private set; }

    /// <summary>The cursor's positions in the latest frames.</summary>
    readonly (int Frame, float PassTime, float Cursor, bool IsReturning)[] recentCursors = new (int, float, float, bool)[4];

    /// <summary>Seconds by which the cursor advances in this frame.</summary>
    public static float FrameTime => MathF.Min(Clock.Delta, MaxFrameTime);

    float PathStart => Middle - m_fCenterGaugeHalfTime;

    float PathEnd => Middle + 5f * m_fCenterGaugeHalfTime;

    public void InitHole()
    {
        ResetSlope();
        BGaugePerfectStop = false;
        m_bGaugeRunState = false;
    }

    public void SetGaugeRunState(bool run)
    {
        m_bGaugeRunState = run;
        if (run) ResetGaugeTime();
    }

    public void ResetGaugeTime()
    {
        m_fBarGaugeTime = 0f;
        m_bGaugeMoveRight = false;
        SetCursorTime(PathStart);
    }

    public void Reset()
    {
        m_fPowerPercent = 0f;
        m_fImpactTime = 0f;
        ResetGaugeTime();
    }

    /// <summary>Moves the cursor. It accelerates up to the middle of its path, and then slows down.</summary>
    /// <param name="test">Only returns where the cursor would be, without moving it.</param>
    public float UpdateGaugeTime(float runtime, bool test)
    {
        float acceleration = m_fCenterGaugeSpeed * (CEngine.Instance?.m_fCurveGaugeSpeedTest ?? 5f);
        float pathLength = PathEnd - PathStart;
        float halfTime = MathF.Sqrt(pathLength / acceleration);
        (float time, bool isReturning) = (m_fBarGaugeTime + runtime, m_bGaugeMoveRight);
        int finishedShuttles = 0;
        float travelledLength = 0f;
        if (time >= 2f * halfTime)
        {
            if (isReturning) finishedShuttles = 1;
            (time, isReturning) = (0f, !isReturning);
        }
        else
        {
            float timePastMiddle = time - halfTime;
            travelledLength = timePastMiddle < 0f ? acceleration * time * time / 2f
                : pathLength / 2f + acceleration * halfTime * timePastMiddle - acceleration * timePastMiddle * timePastMiddle / 2f;
        }
        float cursor = isReturning ? PathEnd - travelledLength : PathStart + travelledLength;
        if (test) return cursor;
        (m_fBarGaugeTime, m_bGaugeMoveRight) = (time, isReturning);
        if (finishedShuttles > 0) IncreaseGaugeShuttleCount();
        SetCursorTime(cursor);
        recentCursors[Clock.Frame % recentCursors.Length] = (Clock.Frame, time, cursor, isReturning);
        return cursor;
    }

    /// <summary>
    /// Moves the cursor back to where the player saw it when pressing. Until a press is processed, the cursor moves on for a frame or two,
    /// which on a slow device is farther than the best zones are wide.
    /// </summary>
    public void RestoreVisibleCursor()
    {
        (int frame, float time, float cursor, bool isReturning) = recentCursors[Input.PressFrame % recentCursors.Length];
        if (frame != Input.PressFrame || !m_bGaugeRunState || !m_bGaugeMoveRight || !isReturning || !IsStoppable(cursor)) return;
        m_fBarGaugeTime = time;
        SetCursorTime(cursor);
    }

    public void SetCursorTime(float time)
    {
        (BeforeCursorTime, m_fCursorTime) = (m_fCursorTime, time);
        float center = Middle + m_fCenterGaugeOffsetTime;
        if (!m_bGaugeRunState || !BGaugePerfectStop || BeforeCursorTime <= time || time >= center) return;
        m_fCursorTime = center;
        m_bGaugeRunState = false;
        Quests.Advance(eQUEST_TYPE.WAIT_PERFECT_ZONE_STOP);
    }

    public float GetCursorTime() => m_fCursorTime;

    /// <summary>The cursor's position for another player's press in a zone. It is always one where the gauge can be stopped.</summary>
    public float GetCursorTime(eIMPACT_ZONE zone, float ratio, bool isEarly)
    {
        float center = Middle + m_fCenterGaugeOffsetTime;
        if (zone == eIMPACT_ZONE.PERFECT) return center;
        if (!m_fDicGaugeZoneHalfTime.TryGetValue(zone, out float outer)) return 0f;
        float inner = m_fDicGaugeZoneHalfTime[zone == eIMPACT_ZONE.NICE ? eIMPACT_ZONE.PERFECT : zone - 1];
        float offset = inner + (outer - inner) * ratio;
        float maxOffset = m_fCenterGaugeHalfTime * MaxRemotePressOffset;
        return Middle + Math.Clamp(center + (isEarly ? offset : -offset) - Middle, -maxOffset, maxOffset);
    }

    public void ChangeCursorTime(eIMPACT_ZONE zone, float ratio, bool left) => SetCursorTime(GetCursorTime(zone, ratio, left));

    /// <summary>Judges the cursor's current position.</summary>
    /// <param name="randomgauge">A gauge without an accuracy stage always gives a nice shot.</param>
    public void CatchImpactZone(bool randomgauge)
    {
        float center = Middle + m_fCenterGaugeOffsetTime;
        float gap = MathF.Abs(m_fCursorTime - center);
        m_fOffsetTimeGap = gap;
        m_bEarlyShot = m_fCursorTime > Middle;
        (m_eImpactZone, float ratio) = randomgauge ? (eIMPACT_ZONE.NICE, RandomSource.Shared.Range(0f, 1f))
            : JudgePress(gap, m_fCursorTime > center);
        m_fImpactZoneRatio = Math.Clamp(ratio, 0f, 1f);
    }

    (eIMPACT_ZONE Zone, float Ratio) JudgePress(float gap, bool isPastCenter)
    {
        float perfect = m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.PERFECT];
        float nice = m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.NICE];
        float good = m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.GOOD];
        float normal = m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.NORMAL];
        float miss = m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.MISS];
        if (gap < perfect) return (eIMPACT_ZONE.PERFECT, 0f);
        if (gap < nice) return (eIMPACT_ZONE.NICE, (gap - perfect) / (nice - perfect));
        if (gap < good) return (eIMPACT_ZONE.GOOD, (gap - nice) / (good - nice));

        // The outer zones don't shift with the slope.
        float distanceFromMiddle = MathF.Abs(m_fCursorTime - Middle);
        if (distanceFromMiddle < normal)
        {
            float offset = isPastCenter ? m_fCenterGaugeOffsetTime : -m_fCenterGaugeOffsetTime;
            return (eIMPACT_ZONE.NORMAL, (gap - good) / MathF.Max(normal - good - offset, MinZoneWidth));
        }
        return (eIMPACT_ZONE.MISS, distanceFromMiddle < miss ? (distanceFromMiddle - normal) / (miss - normal) : 1f);
    }

    /// <summary>
    /// The perfect zone can be so narrow that the cursor jumps over it between two frames. A press just before such a jump counts as
    /// perfect.
    /// </summary>
    /// <param name="gapTime">The largest distance of the press from the zone, in seconds.</param>
    public bool CheckGapTime(float gapTime, float frameTime)
    {
        float center = Middle + m_fCenterGaugeOffsetTime;
        float nextCursor = UpdateGaugeTime(frameTime, test: true);
        bool jumpsOverZone = HasZone(eIMPACT_ZONE.PERFECT) && nextCursor <= center && MathF.Abs(m_fCursorTime - center) <= gapTime
            && MathF.Abs(nextCursor - center) >= m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.PERFECT];
        if (!jumpsOverZone) return false;
        SetCursorTime(center);
        m_eImpactZone = eIMPACT_ZONE.PERFECT;
        return true;
    }

    public bool IsGaugeShotAble() => m_bGaugeMoveRight && IsStoppable(m_fCursorTime);

    bool IsStoppable(float cursor) => MathF.Abs(cursor - Middle) <= m_fCenterGaugeHalfTime;

    public static float GetBarGaugeImpactTime() => Middle;

    /// <summary>Shows the line of a putt, relative to the strength needed to reach the cup.</summary>
    public void SetPowerGaugeUI(Vector3 ballPos, Vector3 targetPos)
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer || !golfer.IsPutting() || m_fDefaultPuttDist <= 0f) return;
        CPuttingLine.Instance?.SetPuttingLine(ballPos, targetPos, CUtil.GetDistXZ(ballPos, targetPos) / m_fDefaultPuttDist,
            golfer.IsAutoPlaying);
    }

    public void IncreaseGaugeShuttleCount()
    {
        m_nGaugeShuttleCount++;
        if (CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true } golfer && GameEngine.IsHoleStart())
            Room.Host.OnGaugeMissed(golfer);
    }

    public void ResetGaugeShuttleCount(int shuttles = 0) => m_nGaugeShuttleCount = shuttles;

    /// <summary>How often the cursor has gone back and forth without a press.</summary>
    public int GetGaugeShuttleCount() => m_nGaugeShuttleCount;

    /// <summary>Special rules can remove zones. A press is never upgraded to a missing one.</summary>
    public bool HasZone(eIMPACT_ZONE zone) => GetImpactZoneHalfTime(zone) > 0f;

    public float GetImpactZoneHalfTime(eIMPACT_ZONE zone) => m_fDicGaugeZoneHalfTime[zone];

    public float GetCenterGaugeHalfTime() => m_fCenterGaugeHalfTime;

    public float GetCenterGaugeOffsetTime() => m_fCenterGaugeOffsetTime;
}
