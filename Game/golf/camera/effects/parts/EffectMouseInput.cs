namespace Plumefrolic;

/// <summary>Sparks at the pointer: they gather when it is pressed, stay while it is held, and vanish when it is released.</summary>
public sealed class EffectMouseInput : Component
{
    public ParticleEmit m_PressEmit = new() { m_curve = new(new Curve.Key(0f, 0f, Ease.Linear), new Curve.Key(1f, 1f, Ease.Linear)) };
    public ParticleEmit m_PressingEmit = new();
    public ParticleEmit m_UpEmit = new() { m_curve = new(new Curve.Key(0f, 1f, Ease.Linear), new Curve.Key(1f, 0f, Ease.Linear)) };

    ParticleSystem particles = null!;
    ParticleEmit? running;
    float time;

    protected override void OnCreated() => particles = Object.GetOrAdd<ParticleSystem>();

    protected override void OnFrame()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            if (Input.Touches[i] is not { Id: 0 } touch) continue;
            if (touch.Phase == TouchPhase.Began) Begin(m_PressEmit, 0f);
            else if (touch.Phase == TouchPhase.Ended) Begin(m_UpEmit, GetFadeStartTime());
        }
        if (running is null) return;
        time += Clock.Delta;
        if (time < 0f) return;
        if (time >= running.duration && running != m_PressingEmit) Begin(running == m_PressEmit ? m_PressingEmit : null, 0f);
        if (running is not null) particles.Emit(running.CountAt(time) - particles.Count);
    }

    void Begin(ParticleEmit? emit, float startTime) => (running, time) = (emit, startTime - (emit?.delay ?? 0f));

    /// <summary>The time at which the fading curve has as many sparks as there are now.</summary>
    float GetFadeStartTime() =>
        m_UpEmit.Count > 0 ? m_UpEmit.duration * Math.Clamp(1f - (float)particles.Count / m_UpEmit.Count, 0f, 1f) : m_UpEmit.duration;
}
