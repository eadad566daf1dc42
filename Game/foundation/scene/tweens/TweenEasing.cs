namespace Plumefrolic;

/// <summary>The easing curves by their usual names. All lead from 0 to 1, except shake and punch, which return to 0.</summary>
static class TweenEasing
{
    const float BackOvershoot = 1.70158f;

    public static float Evaluate(TweenEasingType type, float t) => type switch
    {
        TweenEasingType.easeInQuad => t * t,
        TweenEasingType.easeOutQuad => Out(t, static t => t * t),
        TweenEasingType.easeInOutQuad => InOut(t, static t => t * t),
        TweenEasingType.easeInCubic => t * t * t,
        TweenEasingType.easeOutCubic => Out(t, static t => t * t * t),
        TweenEasingType.easeInOutCubic => InOut(t, static t => t * t * t),
        TweenEasingType.easeInQuart => t * t * t * t,
        TweenEasingType.easeOutQuart => Out(t, static t => t * t * t * t),
        TweenEasingType.easeInOutQuart => InOut(t, static t => t * t * t * t),
        TweenEasingType.easeInQuint => t * t * t * t * t,
        TweenEasingType.easeOutQuint => Out(t, static t => t * t * t * t * t),
        TweenEasingType.easeInOutQuint => InOut(t, static t => t * t * t * t * t),
        TweenEasingType.easeInSine => Sine(t),
        TweenEasingType.easeOutSine => Out(t, Sine),
        TweenEasingType.easeInOutSine => InOut(t, Sine),
        TweenEasingType.easeInExpo => Expo(t),
        TweenEasingType.easeOutExpo => Out(t, Expo),
        TweenEasingType.easeInOutExpo => InOut(t, Expo),
        TweenEasingType.easeInCirc => Circ(t),
        TweenEasingType.easeOutCirc => Out(t, Circ),
        TweenEasingType.easeInOutCirc => InOut(t, Circ),
        TweenEasingType.easeInBounce => Bounce(t),
        TweenEasingType.easeOutBounce => Out(t, Bounce),
        TweenEasingType.easeInOutBounce => InOut(t, Bounce),
        TweenEasingType.easeInBack => Back(t),
        TweenEasingType.easeOutBack => Out(t, Back),
        TweenEasingType.easeInOutBack => InOut(t, Back),
        TweenEasingType.easeInElastic => Elastic(t),
        TweenEasingType.easeOutElastic => Out(t, Elastic),
        TweenEasingType.easeInOutElastic => InOut(t, Elastic),
        TweenEasingType.easeSpring => 1f - MathF.Cos(t * t * 8f * MathF.PI) * (1f - t) * (1f - t),
        TweenEasingType.easeShake => MathF.Sin(t * 8f * MathF.PI) * (1f - t),
        TweenEasingType.punch => MathF.Sin(t * 3f * MathF.PI) * (1f - t) * (1f - t),
        _ => t,
    };

    static float Out(float t, Func<float, float> easeIn) => 1f - easeIn(1f - t);

    static float InOut(float t, Func<float, float> easeIn) => t < 0.5f ? easeIn(t * 2f) / 2f : 1f - easeIn(2f - t * 2f) / 2f;

    static float Sine(float t) => 1f - MathF.Cos(t * MathF.PI / 2f);

    static float Expo(float t) => t <= 0f ? 0f : MathF.Pow(2f, 10f * (t - 1f));

    static float Circ(float t) => 1f - MathF.Sqrt(Math.Max(0f, 1f - t * t));

    static float Back(float t) => t * t * ((BackOvershoot + 1f) * t - BackOvershoot);

    static float Elastic(float t) => t is 0f or 1f ? t : -MathF.Pow(2f, 10f * t - 10f) * MathF.Sin((t * 10f - 10.75f) * 2f * MathF.PI / 3f);

    /// <summary>Four hops, each higher than the one before.</summary>
    static float Bounce(float t)
    {
        const float Steepness = 7.5625f, Width = 2.75f;
        float reversed = 1f - t;
        (float center, float floor) = reversed switch
        {
            < 1f / Width => (0f, 0f),
            < 2f / Width => (1.5f / Width, 0.75f),
            < 2.5f / Width => (2.25f / Width, 0.9375f),
            _ => (2.625f / Width, 0.984375f),
        };
        return 1f - (Steepness * (reversed - center) * (reversed - center) + floor);
    }
}
