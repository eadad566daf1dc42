using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A short camera movement, defined by a few keys. They are relative to a reference that differs from shot to shot, so that one camera
/// works on all holes; see <see cref="CameraStand"/>.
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
    public float FirstSeen(float time)
    {
        const float Blink = 0.45f;
        foreach (CameraKey key in Keys)
            if (key.Cut && key.Time > time && key.Time < time + Blink) time = key.Time;
        return time;
    }

    /// <summary>Before the first key and after the last the camera stands still.</summary>
    public PresetView At(float time)
    {
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (next == 0 || next == Keys.Length || Keys[next].Cut)
        {
            CameraKey still = Keys[Math.Max(next - 1, 0)];
            return new PresetView(still.Place, still.Look, still.Ball, still.FieldOfView);
        }
        (CameraKey from, CameraKey to) = (Keys[next - 1], Keys[next]);
        float length = to.Time - from.Time;
        float fraction = (time - from.Time) / length;
        float eased = Blending.Smooth(0f, 1f, fraction);
        Vector3 point = Bend(from.Place, VelocityAt(next - 1) * length, to.Place, VelocityAt(next) * length, fraction);
        return new PresetView(point, Vector3.Lerp(from.Look, to.Look, eased), float.Lerp(from.Ball, to.Ball, eased),
            float.Lerp(from.FieldOfView, to.FieldOfView, eased));
    }

    /// <summary>The camera's velocity at a key. It starts and ends at rest.</summary>
    Vector3 VelocityAt(int key)
    {
        if (key == 0 || key == Keys.Length - 1 || Keys[key].Cut || Keys[key + 1].Cut) return Vector3.Zero;
        return (Keys[key + 1].Place - Keys[key - 1].Place) / (Keys[key + 1].Time - Keys[key - 1].Time);
    }

    static Vector3 Bend(Vector3 from, Vector3 leaving, Vector3 to, Vector3 arriving, float fraction)
    {
        (float two, float three) = (fraction * fraction, fraction * fraction * fraction);
        return from * (2f * three - 3f * two + 1f) + leaving * (three - 2f * two + fraction)
            + to * (3f * two - 2f * three) + arriving * (three - two);
    }
}
