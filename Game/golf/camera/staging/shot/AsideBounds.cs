namespace Plumefrolic;

/// <summary>A struck ball comes from one side of the picture to where it is wanted there; the eye turns only once it has arrived.</summary>
struct AsideBounds(float ball, float wanted)
{
    /// <summary>Degrees between the bounds, from which on the ball has arrived.</summary>
    const float Near = 2f;

    float left = MathF.Min(ball, wanted);
    float right = MathF.Max(ball, wanted);

    public readonly bool Met => right - left < Near;

    public readonly float Middle => (left + right) * 0.5f;

    public void CloseIn(float ball)
    {
        left = Follow(left, ball);
        right = Follow(right, ball);
    }

    readonly float Follow(float bound, float ball)
    {
        if (bound == wanted) return bound;
        return MathF.Min(bound, wanted) < ball && ball < MathF.Max(bound, wanted) ? ball : wanted;
    }
}
