namespace Plumefrolic;

/// <summary>How many sparks there are while a finger comes, stays or goes.</summary>
[TemplateRecord]
public sealed class ParticleEmit
{
    /// <summary>Seconds until it begins, and how long it takes.</summary>
    public float delay;
    public float duration = 1f;

    /// <summary>The most of them, and shares of that over the time from 0 to 1.</summary>
    public int Count;
    public Curve m_curve = new(new Curve.Key(0f, 1f));

    public int CountAt(float time) => (int)(m_curve.At(time % duration / duration) * Count);
}
