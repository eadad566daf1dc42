using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A short camera movement, defined by a few keys. They are relative to a reference that differs from shot to shot, so that one camera
/// works on all holes; see <see cref="CameraAnchor"/>.
/// </summary>
public sealed class PresetCamera : Component
{
    public CameraKey[] Keys = [];

    /// <summary>Moves with the ball instead of staying where it was struck.</summary>
    public bool RidesOnBall;

    public float Start => Keys[0].Time;

    public float End => Keys[^1].Time;

    /// <summary>
    /// The time at which viewers who join at the given time start watching: they skip a view that would be cut almost immediately.
    /// </summary>
    public float GetFirstVisibleTime(float time)
    {
        const float MinViewDuration = 0.45f;
        foreach (CameraKey key in Keys)
            if (key.Cut && key.Time > time && key.Time < time + MinViewDuration) time = key.Time;
        return time;
    }

    /// <summary>Before the first key and after the last the camera stands still.</summary>
    public PresetView GetView(float time)
    {
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (next == 0 || next == Keys.Length || Keys[next].Cut)
        {
            CameraKey key = Keys[Math.Max(next - 1, 0)];
            return new PresetView(key.Place, key.Look, key.Ball, key.FieldOfView);
        }
        (CameraKey from, CameraKey to) = (Keys[next - 1], Keys[next]);
        float duration = to.Time - from.Time;
        float fraction = (time - from.Time) / duration;
        float easedFraction = Blending.Smooth(0f, 1f, fraction);
        Vector3 point = GetCurvePoint(from.Place, GetVelocity(next - 1) * duration, to.Place, GetVelocity(next) * duration, fraction);
        return new PresetView(point, Vector3.Lerp(from.Look, to.Look, easedFraction), float.Lerp(from.Ball, to.Ball, easedFraction),
            float.Lerp(from.FieldOfView, to.FieldOfView, easedFraction));
    }

    /// <summary>The camera's velocity at a key. It starts and ends at rest.</summary>
    Vector3 GetVelocity(int key)
    {
        if (key == 0 || key == Keys.Length - 1 || Keys[key].Cut || Keys[key + 1].Cut) return Vector3.Zero;
        return (Keys[key + 1].Place - Keys[key - 1].Place) / (Keys[key + 1].Time - Keys[key - 1].Time);
    }

    static Vector3 GetCurvePoint(Vector3 from, Vector3 startVelocity, Vector3 to, Vector3 endVelocity, float fraction)
    {
        (float squared, float cubed) = (fraction * fraction, fraction * fraction * fraction);
        return from * (2f * cubed - 3f * squared + 1f) + startVelocity * (cubed - 2f * squared + fraction)
            + to * (3f * squared - 2f * cubed) + endVelocity * (cubed - squared);
    }
}
