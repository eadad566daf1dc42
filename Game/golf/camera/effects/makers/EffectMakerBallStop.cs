namespace Q4.effect;

/// <summary>An effect that lasts until the ball stops.</summary>
public sealed class EffectMakerBallStop : EffectMaker
{
    protected override SceneObject? Instancing()
    {
        m_LifeTime = float.MaxValue;
        SceneObject? clone = base.Instancing();
        clone?.GetOrAdd<EffectLifeTimeBall>().Begin(static ball => ball.m_bBallTraceEnd ? ball.m_fBallTraceTime : null);
        return clone;
    }
}
