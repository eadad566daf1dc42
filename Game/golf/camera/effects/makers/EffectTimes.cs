namespace Q4.effect;

/// <summary>How long an effect lasts and how it comes and goes, in seconds.</summary>
readonly record struct EffectTimes
{
    /// <summary>0 stands for the length of its own movement.</summary>
    public float Life { get; init; }

    public float FadeInScale { get; init; }
    public float FadeOutScale { get; init; }
    public float FadeInEmitting { get; init; }
    public float FadeOutEmitting { get; init; }

    public float FadeIn => MathF.Max(FadeInScale, FadeInEmitting);

    public float FadeOut => MathF.Max(FadeOutScale, FadeOutEmitting);
}
