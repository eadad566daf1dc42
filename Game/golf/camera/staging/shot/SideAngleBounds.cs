namespace Plumefrolic;

/// <summary>
/// The range between a struck ball and its intended place in the picture, in degrees to the right of the middle. The camera only starts to
/// turn with the ball when that range has closed.
/// </summary>
struct SideAngleBounds(float ball, float target)
{
    /// <summary>Degrees between the bounds below which the ball has arrived.</summary>
    const float ArrivalDegrees = 2f;

    float left = MathF.Min(ball, target);
    float right = MathF.Max(ball, target);

    public readonly bool HasBallArrived => right - left < ArrivalDegrees;

    public readonly float Center => (left + right) * 0.5f;

    public void Narrow(float ball)
    {
        left = MoveBound(left, ball);
        right = MoveBound(right, ball);
    }

    readonly float MoveBound(float bound, float ball)
    {
        if (bound == target) return bound;
        return MathF.Min(bound, target) < ball && ball < MathF.Max(bound, target) ? ball : target;
    }
}
