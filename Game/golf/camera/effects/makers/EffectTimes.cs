namespace Q4.effect;

/// <summary>The duration of an effect and of its fades, in seconds.</summary>
readonly record struct EffectTimes
{
    /// <summary>0 stands for the length of its own animation.</summary>
    public float Life { get; init; }

    public float FadeInScale { get; init; }
    public float FadeOutScale { get; init; }
    public float FadeInEmitting { get; init; }
    public float FadeOutEmitting { get; init; }

    public float FadeIn => MathF.Max(FadeInScale, FadeInEmitting);

    public float FadeOut => MathF.Max(FadeOutScale, FadeOutEmitting);
}
