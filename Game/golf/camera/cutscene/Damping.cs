using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves towards a target like a soft spring that never overshoots.</summary>
static class Damping
{
    /// <param name="velocity">Kept by the caller from frame to frame.</param>
    /// <param name="smoothTime">The approximate duration in seconds.</param>
    public static Vector3 MoveToward(Vector3 from, Vector3 goal, ref Vector3 velocity, float smoothTime, float seconds)
    {
        if (seconds <= 0f) return from;
        float rate = 2f / MathF.Max(0.0001f, smoothTime);
        float x = rate * seconds;
        float decay = 1f / (1f + x + 0.48f * x * x + 0.235f * x * x * x);
        Vector3 offset = from - goal;
        Vector3 velocityTerm = (velocity + offset * rate) * seconds;
        Vector3 next = goal + (offset + velocityTerm) * decay;
        velocity = (velocity - velocityTerm * rate) * decay;
        if (Vector3.Dot(goal - from, next - goal) <= 0f) return next;
        velocity = Vector3.Zero;
        return goal;
    }

    public static float MoveToward(float from, float goal, ref float velocity, float smoothTime, float seconds)
    {
        var velocityVector = new Vector3(velocity, 0f, 0f);
        float next = MoveToward(new Vector3(from, 0f, 0f), new Vector3(goal, 0f, 0f), ref velocityVector, smoothTime, seconds).X;
        velocity = velocityVector.X;
        return next;
    }
}
