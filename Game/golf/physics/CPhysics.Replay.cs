using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Replays the computed path frame by frame, with its sounds and effects.</content>
public sealed partial class CPhysics
{
    const float RollEffectHeight = BALL_RADIUS * 2f;
    const float TrailFadeTime = 1.1f;

    public bool m_bPhysicsStart;
    public bool m_bReplayEnd;
    float m_fCurReplayTime;
    int m_nCurReplayOffset;
    int m_nCurReplaySound;
    int m_nCurTerrainBoundCount;

    void RewindReplay()
    {
        m_fCurReplayTime = 0f;
        m_nCurReplayOffset = m_nCurReplaySound = m_nCurTerrainBoundCount = 0;
        m_bReplayEnd = false;
    }

    /// <summary>Advances by the given time. Returns whether the end is reached.</summary>
    /// <param name="isSimulate">Only advances the clock, without showing or playing anything.</param>
    /// <param name="stopAtTerrainBound">Shows the ball at each bounce for one frame, so that it doesn't seem to turn in mid-air. Off for
    /// jumps ahead, which also skip the effects of skills.</param>
    public bool ReplayPhysics(bool isSimulate, float term, bool stopAtTerrainBound)
    {
        if (m_bReplayEnd) return true;
        int previousSample = m_nCurReplayOffset;
        m_fPrevReplayTime = m_fCurReplayTime;
        m_fCurReplayTime += term;
        if (m_bBallTraceEnd && m_fCurReplayTime >= m_fBallTraceTime)
        {
            m_bReplayEnd = true;
            m_fCurReplayTime = m_fBallTraceTime;
        }
        m_nCurReplayOffset = m_bReplayEnd ? marks.m_nBallTraceOffset
            : Math.Min(marks.m_nBallTraceOffset, (int)(m_fCurReplayTime / S_UNIT_SEC));
        if (isSimulate) return m_bReplayEnd;

        if (IsBallSunk) m_pBall?.EnableRender(false);
        else if (stopAtTerrainBound && !m_bReplayEnd) StopAtBound();
        ShowBall();
        while (PlayNextSound() && m_bReplayEnd && stopAtTerrainBound) { } // there is no later frame to play the remaining sounds
        if (!stopAtTerrainBound) SkipPassedEvents();
        PlayCupEdgeSound(previousSample);
        if (stopAtTerrainBound) StageSkills();
        else EndSkillStaging();
        FadeTrail(term);
        ShowRollEffects(previousSample);
        if (!m_bReplayEnd) return false;
        m_bPhysicsStart = false;
        m_pBall?.EnableGrassRollEffect(false);
        EndSkillCastEffect();
        m_pPlayer?.StopSkillLoopSound();
        Effects?.FadeOut();
        return true;
    }

    bool IsBallSunk => events.m_bWaterHazardIn && m_nCurReplayOffset >= events.m_nWaterHazardInTraceOffset;

    void StopAtBound()
    {
        for (int i = marks.m_nBallTerrainBoundCount; i > m_nCurTerrainBoundCount; i--)
        {
            int boundSample = m_nBallTerrainBoundIndexRecord[i - 1];
            if (boundSample > m_nCurReplayOffset) continue;
            (m_nCurTerrainBoundCount, m_nCurReplayOffset) = (i, boundSample);
            return;
        }
    }

    /// <summary>Marks everything that a jump has skipped as done, so that it isn't shown or played later.</summary>
    void SkipPassedEvents()
    {
        while (m_nCurTerrainBoundCount < marks.m_nBallTerrainBoundCount
            && m_nBallTerrainBoundIndexRecord[m_nCurTerrainBoundCount] <= m_nCurReplayOffset)
            m_nCurTerrainBoundCount++;
        while (m_nCurReplaySound < marks.m_nBallSoundCount && m_nBallSoundIndexRecord[m_nCurReplaySound] <= m_nCurReplayOffset)
            m_nCurReplaySound++;
    }

    void ShowBall()
    {
        if (m_pBall is null) return;
        m_pBall.SetPosition(m_sBallPosRecord[m_nCurReplayOffset]);
        m_pBall.SetRenderSpinPitch(m_fBallRenderSpinPitchRecord[m_nCurReplayOffset]);
        m_pBall.Refresh();
    }

    /// <returns>Whether there was one.</returns>
    bool PlayNextSound()
    {
        if (m_nCurReplaySound >= marks.m_nBallSoundCount || m_nCurReplayOffset < m_nBallSoundIndexRecord[m_nCurReplaySound]) return false;
        int record = m_nCurReplaySound++;
        int sample = m_nBallSoundIndexRecord[record];
        INGAMEEFFECT effect = m_eBallEffectRecord[record];
        Vector3 point = effect == INGAMEEFFECT.IGE_BALLBOUND_WATER ? FindWater(sample) : m_sBallPosRecord[sample];
        SoundManager.Instance?.PlayBallSE(m_eBallSoundClipRecord[record], m_fBallSoundVolumeRecord[record], point);
        if (record == 0) StageFirstTouch(point);
        if (effect == INGAMEEFFECT.IGE_BLACK_HOLE) Effects?.Play("SKILL/BLACKHOLE_TRAIL", point);
        else if (effect == INGAMEEFFECT.IGE_BALLBOUND_WATER) ShowRipple(point, record);
        else if (effect == INGAMEEFFECT.IGE_BALLBOUND_FAIRWAY2) ShowBurst(ONESHOT_TYPE.FAIRWAY_BOUND, point);
        else if (effect == INGAMEEFFECT.IGE_BALLBOUND_ROUGH2) ShowBurst(ONESHOT_TYPE.ROUGH_BOUND, point);
        if (effect == INGAMEEFFECT.IGE_BALLOBJECTBOUND_LEAF_A && events.m_nTreeLeafBoundCount > 1)
            effect = INGAMEEFFECT.IGE_BALLOBJECTBOUND_LEAF_B;
        if (effect != INGAMEEFFECT.IGE_COUNT) CEffectManager.Instance?.Play(effect, point);
        return true;
    }

    /// <summary>
    /// Finds where a ball that lands at the foot of a bank splashes: it counts as lost there, but the water starts further down.
    /// </summary>
    Vector3 FindWater(int sample)
    {
        const float Step = 0.2f, MaxDistance = 1.6f; // metres
        Vector3 point = m_sBallPosRecord[sample] with { Y = m_fHeightRecord[sample] }, slope = m_sNormalRecord[sample];
        for (float distance = 0f; distance < MaxDistance && slope.Y < 1f; distance += Step)
        {
            Vector3 next = point + BallMaths.UnitXZ(slope) * Step;
            if (!m_pTerrain.GetTerrainInfo(next, out next.Y, out slope, out _, out _) || next.Y > point.Y) break;
            point = next;
        }
        return point;
    }

    static void ShowBurst(ONESHOT_TYPE type, Vector3 point) =>
        EffectTriggerOneshot.Instance?.PlayOneShot(type, point, Quaternion.Identity, CEffectManager.GetDistanceScale(point));

    /// <summary>Each skip over the water leaves a smaller ring.</summary>
    static void ShowRipple(Vector3 surface, int skips) => EffectTriggerOneshot.Instance?.PlayOneShot(ONESHOT_TYPE.DUCK_AND_DRAKE,
        surface + BallMaths.Up * 0.1f, Quaternion.Identity,
        MathF.Max(1.2f - 0.15f * skips, 0.75f) * CEffectManager.GetDistanceScale(surface));

    void PlayCupEdgeSound(int previousSample)
    {
        int start = events.m_nHoleEdgeRollStartTraceOffset;
        if (start == 0 || events.m_nHoleEdgeRollEndTraceOffset == 0 || previousSample >= start || m_nCurReplayOffset < start) return;
        float length = S_UNIT_SEC * (marks.m_nBallTraceOffset - start);
        if (length > 1.5f) SoundManager.Instance?.PlayGameSE("SE_Play_HoleCup_Wheel", 1f);
        else if (length > 0.75f) SoundManager.Instance?.PlayGameSE("SE_Play_HoleCup_Wheel02", 1f);
    }

    void FadeTrail(float term)
    {
        if (m_pBall is null) return;
        float alpha = m_pBall.TrailAlpha;
        bool hasBounced = IsAfterFirstTerrainBound();
        bool ending = IsAboutToStop(TrailFadeTime);
        if (!hasBounced && !(alpha > 0f && ending)) return;
        if (IsAboutToStop(0f)) alpha = 0f;
        else if (alpha == 1f) alpha = 0.5f;
        else if (alpha > 0f && hasBounced && ending) alpha -= 0.5f * term;
        m_pBall.TrailAlpha = alpha;
        Target.Instance?.SetRenderPlaneAlpha((hasBounced ? 0.6f : 2f) * alpha); // fades the aim marker as well
    }

    void ShowRollEffects(int previousSample)
    {
        if (m_pBall is null || previousSample == 0) return;
        int currentSample = m_nCurReplayOffset;
        if (m_sBallPosRecord[currentSample].Y - m_fHeightRecord[currentSample] > RollEffectHeight) return;
        TERRAINGROUP previousGroup = CTerrain.GetTerrainGroupByTerrainType(m_eTerrainTypeRecord[previousSample]);
        TERRAINGROUP currentGroup = GetCurTerrainGroup();
        bool intoGrass = previousGroup == TERRAINGROUP.TG_FAIRWAY && currentGroup is TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH
            || previousGroup == TERRAINGROUP.TG_GREEN && currentGroup is TERRAINGROUP.TG_FAIRWAY or TERRAINGROUP.TG_EDGE;
        if (intoGrass) m_pBall.EnableGrassRollEffect(true);
        else if (ball.DistanceToCup < CBall.GREEN_EFFECT_HOLEDIST && IsAboutToStop(CBall.GREEN_EFFECT_TIME))
            m_pBall.EnableGrassRollGreenEffect(true);
    }

    // What is shown now

    public float GetCurTime() => m_fCurReplayTime;

    public int GetCurTraceOffset() => m_nCurReplayOffset;

    public Vector3 GetCurBallPos() => m_bPhysicsStart ? m_sBallPosRecord[m_nCurReplayOffset] : ball.Position;

    public Vector3 GetCurBallVector() =>
        IsMoving ? m_sBallPosRecord[m_nCurReplayOffset] - m_sBallPosRecord[m_nCurReplayOffset - 1] : ball.Velocity;

    /// <summary>Metres per second.</summary>
    public float GetCurBallSpeed() => IsMoving ? GetCurBallVector().Length() / S_UNIT_SEC : ball.Velocity.Length() * 1000f;

    bool IsMoving => m_bPhysicsStart && m_nCurReplayOffset > 0;

    public Vector3 GetCurTerrainNormal() => m_bPhysicsStart ? m_sNormalRecord[m_nCurReplayOffset] : ball.Ground.Normal;

    public float GetCurTerrainHeight() => m_bPhysicsStart ? m_fHeightRecord[m_nCurReplayOffset] : ball.Ground.Height;

    public eTERRAIN_TYPE GetCurTerrainType() => m_bPhysicsStart ? m_eTerrainTypeRecord[m_nCurReplayOffset] : ball.Ground.Type;

    public TERRAINGROUP GetCurTerrainGroup() => CTerrain.GetTerrainGroupByTerrainType(GetCurTerrainType());

    /// <summary>Whether the ball is inside the whirlwind now.</summary>
    public bool IsTornadoState() => skillEvents.m_fTornadoEnterTime > 0f && m_fCurReplayTime >= skillEvents.m_fTornadoEnterTime
        && m_fCurReplayTime < skillEvents.m_fTornadoDisappearTime;

    /// <summary>Whether the ball is rolling on the green now.</summary>
    public bool IsGreenRollState() => IsWithin(events.m_nGreenRollStartTraceOffset, events.m_nGreenRollEndTraceOffset);

    /// <summary>The same for sand.</summary>
    public bool IsBunkerRollState() => IsWithin(events.m_nBunkerRollStartTraceOffset, events.m_nBunkerRollEndTraceOffset);

    /// <summary>A ball that has only touched the ground there has a start, but no end.</summary>
    bool IsWithin(int start, int end) => start > 0 && m_nCurReplayOffset >= start && m_nCurReplayOffset <= end;

    public int GetCurTerrainBoundCount() => m_nCurTerrainBoundCount;

    /// <summary>Whether the ball comes to rest within the given time.</summary>
    public bool IsAboutToStop(float pretime) => m_bBallTraceEnd && m_fCurReplayTime >= m_fBallTraceTime - MathF.Max(pretime, 0f);

    public bool IsAfterFirstTerrainBound() => marks.m_nBallTerrainBoundCount > 0 && m_nCurReplayOffset >= m_nBallTerrainBoundIndexRecord[0];

    /// <summary>
    /// Whether the ball has reappeared elsewhere since the given time of its flight, through a ring, a portal or a whirlwind.
    /// </summary>
    public bool HasTeleportedSince(float time)
    {
        const float MinJumpDistance = 5f; // metres from one sample to the next
        for (int i = (int)(time / S_UNIT_SEC) + 1; i <= m_nCurReplayOffset; i++)
            if (Vector3.Distance(m_sBallPosRecord[i - 1], m_sBallPosRecord[i]) > MinJumpDistance) return true;
        return false;
    }

    /// <summary>Whether the ball has dropped to the bottom of the cup.</summary>
    public bool IsAfterHoleBottomBound() =>
        marks.m_nBallHoleBottomBoundCount > 0 && m_nCurReplayOffset >= marks.m_nBallHoleBottomBoundIndexRecord;

    /// <summary>Whether the whole shot hits a tree, a wall or the like. Objects from the golfer's skills don't count.</summary>
    public bool HasHitObject => m_eBallObjectBoundTypeRecord.Take(marks.m_nBallObjectBoundCount).Any(static type => !IsSoft(type));

    /// <summary>Whether the ball hits an object or the ground within the given time.</summary>
    public bool HitsAnythingWithin(float seconds) =>
        marks.m_nBallObjectBoundCount > 0 && S_UNIT_SEC * m_nBallObjectBoundIndexRecord[0] < seconds
        || marks.m_nBallTerrainBoundCount > 0 && GetFirstTerrainBoundTime() < seconds;

    public bool IsAfterFirstObjectBound() => marks.m_nBallObjectBoundCount > 0 && m_nCurReplayOffset >= m_nBallObjectBoundIndexRecord[0];

    /// <summary>Whether the ball has hit an object, except those from the golfer's skills, and portals, which only transport it.</summary>
    public bool HasHitSolidObject =>
        IsAfterFirstObjectBound() && m_eBallObjectBoundTypeRecord[0] is var type && type != OBJECTTYPE.OT_PORTALIN && !IsSoft(type);

    /// <summary>Where the ball first touched the ground; where it stopped if it never bounced.</summary>
    public Vector3 GetFirstTerrainBoundPos() =>
        m_sBallPosRecord[marks.m_nBallTerrainBoundCount > 0 ? m_nBallTerrainBoundIndexRecord[0] : marks.m_nBallTraceOffset];

    /// <summary>Where the ball hits the next tree or similar object, once its end is known.</summary>
    public Vector3? ObstaclePosition
    {
        get
        {
            for (int i = 0; m_bBallTraceEnd && i < marks.m_nBallObjectBoundCount; i++)
                if (m_nBallObjectBoundIndexRecord[i] is var hitSample && hitSample > m_nCurReplayOffset) return m_sBallPosRecord[hitSample];
            return null;
        }
    }

    /// <summary>
    /// Where the ball lands, once its end is known. After the landing, or while there is an obstacle ahead, it is the ball's current
    /// position.
    /// </summary>
    public Vector3? LandingPosition =>
        !m_bBallTraceEnd ? null : ObstaclePosition is not null || IsAfterFirstTerrainBound() ? GetCurBallPos() : GetFirstTerrainBoundPos();

    public float GetFirstTerrainBoundTime() => marks.m_nBallTerrainBoundCount > 0 ? S_UNIT_SEC * m_nBallTerrainBoundIndexRecord[0] : 0f;
}
