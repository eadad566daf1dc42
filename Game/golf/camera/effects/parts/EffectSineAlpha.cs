namespace Plumefrolic;

/// <summary>Makes a material pulse.</summary>
public sealed class EffectSineAlpha : Component
{
    [Optional] public Material? mat;

    /// <summary>Seconds from one bright moment to the next.</summary>
    public float period = 1f;
    public float min;
    public float max = 1f;

    float time;

    protected override void OnEnabled() => time = 0f;

    protected override void OnFrame()
    {
        if (mat is null) return;
        time += Clock.Delta;
        float fraction = (MathF.Sin(MathF.Tau * time / period) + 1f) / 2f;
        mat.SetColor(Material.TintColor, mat.GetColor(Material.TintColor).WithAlpha(min + (max - min) * fraction));
    }
}
