namespace Plumefrolic;

/// <summary>The number of sparks when the pointer is pressed, held or released.</summary>
[TemplateRecord]
public sealed class ParticleEmit
{
    /// <summary>The delay and the duration in seconds.</summary>
    public float delay;
    public float duration = 1f;

    /// <summary>The largest number of sparks, and the share of it over the duration.</summary>
    public int Count;
    public Curve m_curve = new(new Curve.Key(0f, 1f));

    public int CountAt(float time) => (int)(m_curve.At(time % duration / duration) * Count);
}
