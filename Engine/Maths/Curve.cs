/*
 * Reads keyed curves from text and evaluates them. TryParse turns the text into keys for the
 * constructor, and At blends the two keys around a time with the easing of the later one. At needs
 * keys in ascending time, which TryParse checks and direct callers of the constructor must supply.
 */
using System.Globalization;

namespace Engine;

/// <summary>
/// A number that changes over time. It is written as keys "time value", each with an easing if it isn't smooth: "0 0.92, 0.13 1.04 Out,
/// 0.18 1".
/// </summary>
public sealed class Curve
{
    readonly Key[] keys;

    public readonly record struct Key(float Time, float Value, Ease Ease = Ease.Smooth);

    public Curve(params Key[] keys)
    {
        if (keys.Length == 0) throw new ArgumentException("A curve needs at least one key.");
        // Keeps the caller's array itself, so later changes to it change the curve.
        this.keys = keys;
    }

    public IReadOnlyList<Key> Keys => keys;

    public float Length => keys[^1].Time;

    public static bool TryParse(string text, out Curve? curve)
    {
        curve = null;
        string[] parts = text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var keys = new Key[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            string[] words = parts[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var ease = Ease.Smooth;
            if (words.Length is not (2 or 3) || words.Length == 3 && !Enum.TryParse(words[2], out ease)
                || !float.TryParse(words[0], CultureInfo.InvariantCulture, out float time)
                || !float.TryParse(words[1], CultureInfo.InvariantCulture, out float value)
                || i > 0 && time < keys[i - 1].Time) return false;
            keys[i] = new Key(time, value, ease);
        }
        if (keys.Length == 0) return false;
        curve = new Curve(keys);
        return true;
    }

    /// <summary>The value at a time; before the first key and after the last it stands still.</summary>
    public float At(float time)
    {
        // Ends at the first key after the time. Where keys share a time the last one counts, and
        // the pair used below always differs in time, so the division is never by zero.
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        (Key from, Key to) = (keys[next - 1], keys[next]);
        float fraction = (time - from.Time) / (to.Time - from.Time);
        // In "0 0.92, 0.13 1.04 Out", time 0.065 gives the fraction 0.5, eased to 0.75 and so the
        // value 1.01. Step holds the earlier value until the key's time.
        fraction = to.Ease switch
        {
            Ease.Linear => fraction,
            Ease.In => fraction * fraction,
            Ease.Out => fraction * (2f - fraction),
            Ease.Step => 0f,
            _ => fraction * fraction * (3f - 2f * fraction),
        };
        return from.Value + (to.Value - from.Value) * fraction;
    }
}
