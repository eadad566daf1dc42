namespace Plumefrolic;

/// <summary>Lets a struck ball move across the picture to its intended place before the camera starts to turn with it.</summary>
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
