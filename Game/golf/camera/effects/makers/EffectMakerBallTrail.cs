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
        clone?.GetOrAdd<EffectLifeTimeBall>().Begin(FindEndTime);
        return clone;
    }

    float? FindEndTime(CPhysics physics)
    {
        int wholeBounces = (int)m_BoundingTimeRate;
        int bounces = physics.m_nBallTerrainBoundCount;
        if (bounces <= wholeBounces && !physics.m_bBallTraceEnd) return null;
        float startTime = GetBounceTime(Math.Min(bounces, wholeBounces)), endTime = GetBounceTime(Math.Min(bounces, wholeBounces + 1));
        if (m_CourseSkillEffect && physics.m_fCourseSkillStartTime > 0f && startTime < physics.m_fCourseSkillStartTime)
            return physics.m_fCourseSkillStopTime;
        return MathF.Min(startTime + (m_BoundingTimeRate - wholeBounces) * (endTime - startTime), physics.m_bBallTraceEnd
            ? physics.m_fBallTraceTime : float.MaxValue);

        float GetBounceTime(int bounce) => bounce == 0 ? 0f : physics.m_nBallTerrainBoundIndexRecord[bounce - 1] * CConst.S_UNIT_SEC;
    }
}
