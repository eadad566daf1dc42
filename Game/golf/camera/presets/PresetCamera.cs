using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A small camera movement, told in a few keys. It is measured from something that differs from shot to shot, so that one serves all holes;
/// see <see cref="CameraStand"/>.
/// </summary>
public sealed class PresetCamera : Component
{
    public CameraKey[] Keys = [];

    /// <summary>Flies along with the ball instead of standing where it was struck.</summary>
    public bool RidesOnBall;

    public float Start => Keys[0].Time;

    public float End => Keys[^1].Time;

    /// <summary>
    /// From when on it is shown to viewers who come to it at some moment: a picture that would change in a blink is left out.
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
        float share = (time - from.Time) / length;
        float eased = Blending.Smooth(0f, 1f, share);
        Vector3 place = Bend(from.Place, PaceAt(next - 1) * length, to.Place, PaceAt(next) * length, share);
        return new PresetView(place, Vector3.Lerp(from.Look, to.Look, eased), float.Lerp(from.Ball, to.Ball, eased),
            float.Lerp(from.FieldOfView, to.FieldOfView, eased));
    }

    /// <summary>The velocity with which the camera passes a key: it starts and ends at rest.</summary>
    Vector3 PaceAt(int key)
    {
        if (key == 0 || key == Keys.Length - 1 || Keys[key].Cut || Keys[key + 1].Cut) return Vector3.Zero;
        return (Keys[key + 1].Place - Keys[key - 1].Place) / (Keys[key + 1].Time - Keys[key - 1].Time);
    }

    static Vector3 Bend(Vector3 from, Vector3 leaving, Vector3 to, Vector3 arriving, float share)
    {
        (float two, float three) = (share * share, share * share * share);
        return from * (2f * three - 3f * two + 1f) + leaving * (three - 2f * two + share)
            + to * (3f * two - 2f * three) + arriving * (three - two);
    }
}
