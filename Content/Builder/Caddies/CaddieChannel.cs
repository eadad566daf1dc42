using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>How one property of a caddie changes during a movement: keys of three numbers with smooth transitions.</summary>
sealed class CaddieChannel
{
    readonly List<(float Time, Vector3 Value)> keys = [];

    public IReadOnlyList<(float Time, Vector3 Value)> Keys => keys;

    public void Add(float time, Vector3 value) => keys.Add((time, value));

    /// <param name="loopLength">The length of a movement that loops; 0 for one that ends.</param>
    public Vector3 At(float time, float loopLength)
    {
        int next = keys.FindIndex(key => key.Time > time);
        if (next == 0)
            return loopLength > 0f ? Between(keys[^1], (keys[0].Time + loopLength, keys[0].Value), time + loopLength) : keys[0].Value;
        if (next > 0) return Between(keys[next - 1], keys[next], time);
        return loopLength > 0f ? Between(keys[^1], (keys[0].Time + loopLength, keys[0].Value), time) : keys[^1].Value;
    }

    static Vector3 Between((float Time, Vector3 Value) from, (float Time, Vector3 Value) to, float time)
    {
        float fraction = Math.Clamp((time - from.Time) / MathF.Max(to.Time - from.Time, 0.001f), 0f, 1f);
        return Vector3.Lerp(from.Value, to.Value, fraction * fraction * (3f - 2f * fraction));
    }
}
