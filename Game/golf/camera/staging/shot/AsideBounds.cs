namespace Plumefrolic;

/// <summary>
/// The range between a struck ball and its intended place in the picture, in degrees to the right of the middle. The camera only starts to
/// turn with the ball when that range has closed.
/// </summary>
struct AsideBounds(float ball, float wanted)
{
    /// <summary>Degrees between the bounds below which the ball has arrived.</summary>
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
