namespace Q4.effect;

/// <summary>An effect that lasts until the ball has bounced a given number of times.</summary>
public sealed class EffectMakerBallTrail : EffectMaker
{
    /// <summary>1 for the first bounce, 1.5 for halfway from there to the second.</summary>
    public float m_BoundingTimeRate = 1f;

    /// <summary>If a course takes over the ball before that, the trail lasts until the course releases it.</summary>
    public bool m_CourseSkillEffect;

    protected override SceneObject? Instancing()
    {
        m_LifeTime = float.MaxValue;
        SceneObject? clone = base.Instancing();
        clone?.GetOrAdd<EffectLifeTimeBall>().Begin(EndOfTrail);
        return clone;
    }

    float? EndOfTrail(CPhysics ball)
    {
        int whole = (int)m_BoundingTimeRate;
        int bounces = ball.m_nBallTerrainBoundCount;
        if (bounces <= whole && !ball.m_bBallTraceEnd) return null;
        float from = TimeOf(Math.Min(bounces, whole)), to = TimeOf(Math.Min(bounces, whole + 1));
        if (m_CourseSkillEffect && ball.m_fCourseSkillStartTime > 0f && from < ball.m_fCourseSkillStartTime)
            return ball.m_fCourseSkillStopTime;
        return MathF.Min(from + (m_BoundingTimeRate - whole) * (to - from), ball.m_bBallTraceEnd ? ball.m_fBallTraceTime : float.MaxValue);

        float TimeOf(int bounce) => bounce == 0 ? 0f : ball.m_nBallTerrainBoundIndexRecord[bounce - 1] * CConst.S_UNIT_SEC;
    }
}
