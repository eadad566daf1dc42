using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves towards a target like a soft spring that never overshoots.</summary>
static class Damping
{
    /// <param name="velocity">Kept by the caller from frame to frame.</param>
    /// <param name="smoothTime">The approximate duration in seconds.</param>
    public static Vector3 Toward(Vector3 from, Vector3 goal, ref Vector3 velocity, float smoothTime, float seconds)
    {
        if (seconds <= 0f) return from;
        float pace = 2f / MathF.Max(0.0001f, smoothTime);
        float x = pace * seconds;
        float kept = 1f / (1f + x + 0.48f * x * x + 0.235f * x * x * x);
        Vector3 way = from - goal;
        Vector3 pull = (velocity + way * pace) * seconds;
        Vector3 next = goal + (way + pull) * kept;
        velocity = (velocity - pull * pace) * kept;
        if (Vector3.Dot(goal - from, next - goal) <= 0f) return next;
        velocity = Vector3.Zero;
        return goal;
    }

    public static float Toward(float from, float goal, ref float velocity, float smoothTime, float seconds)
    {
        var moving = new Vector3(velocity, 0f, 0f);
        float next = Toward(new Vector3(from, 0f, 0f), new Vector3(goal, 0f, 0f), ref moving, smoothTime, seconds).X;
        velocity = moving.X;
        return next;
    }
}
