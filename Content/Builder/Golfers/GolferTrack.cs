using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>One channel during one movement: a smooth line through its keys.</summary>
sealed class GolferTrack(GolferChannel channel, bool loops)
{
    readonly List<GolferKey> keys = [];

    /// <summary>A later key for the same moment replaces the earlier one.</summary>
    public void Add(GolferKey key)
    {
        keys.RemoveAll(other => other.Time == key.Time);
        int next = keys.FindIndex(other => other.Time > key.Time);
        keys.Insert(next < 0 ? keys.Count : next, key);
    }

    /// <summary>A channel without a key at the start begins with its usual value.</summary>
    public void Complete()
    {
        if (keys[0].Time > 0f) keys.Insert(0, new GolferKey(0f, GolferKey.Easing.Smooth, channel.DefaultValues()));
    }

    public float[] At(float time)
    {
        if (time <= keys[0].Time || keys.Count == 1) return keys[0].Values;
        if (time >= keys[^1].Time) return keys[^1].Values;
        int i = keys.FindIndex(key => key.Time >= time) - 1;
        (GolferKey from, GolferKey to) = (keys[i], keys[i + 1]);
        float length = to.Time - from.Time;
        if (length > channel.TransitionDuration())
            return Lerp(from, to, Blending.Smooth(to.Time - channel.TransitionDuration(), to.Time, time));
        float fraction = (time - from.Time) / length;
        if (from.Ease == GolferKey.Easing.Keep) return from.Values;
        float[] values = from.Ease == GolferKey.Easing.Line ? Lerp(from, to, fraction) : Curve(i, fraction);
        if (channel is GolferChannel.HandL or GolferChannel.HandR) MoveAroundShoulder(values, from, to, fraction);
        return values;
    }

    static float[] Lerp(GolferKey from, GolferKey to, float fraction) =>
        [.. from.Values.Select((value, n) => value + (to.Values[n] - value) * fraction)];

    float[] Curve(int key, float fraction)
    {
        (GolferKey from, GolferKey to) = (keys[key], keys[key + 1]);
        float length = to.Time - from.Time;
        float square = fraction * fraction;
        float cube = square * fraction;
        return [.. from.Values.Select((value, n) => (2f * cube - 3f * square + 1f) * value + (3f * square - 2f * cube) * to.Values[n]
            + (cube - 2f * square + fraction) * length * SlopeAt(key, n) + (cube - square) * length * SlopeAt(key + 1, n))];
    }

    /// <summary>Moves a hand around the shoulder instead of straight through it.</summary>
    static void MoveAroundShoulder(float[] hand, GolferKey from, GolferKey to, float fraction)
    {
        static float Reach(float[] place) => new Vector3(place[0], place[1], place[2]).Length();

        float reach = Reach(hand);
        if (reach < 0.01f) return;
        float targetReach = Reach(from.Values) + (Reach(to.Values) - Reach(from.Values)) * Blending.Smooth(0f, 1f, fraction);
        for (int i = 0; i < hand.Length; i++) hand[i] *= targetReach / reach;
    }

    float SlopeAt(int key, int number)
    {
        if (keys[key].Ease == GolferKey.Easing.Stop) return 0f;
        bool atEnd = key == 0 || key == keys.Count - 1;
        if (atEnd && (!loops || keys.Count < 3)) return 0f;
        int before = atEnd ? keys.Count - 2 : key - 1;
        int after = atEnd ? 0 : key;
        (float length, float rise) = Step(before, number);
        (float nextLength, float nextRise) = Step(after, number);
        return keys[key].Ease == GolferKey.Easing.Loose && !atEnd
            ? (rise * nextLength + nextRise * length) / (length + nextLength)
            : WithoutOvershoot(rise, nextRise, length, nextLength);
    }

    (float Length, float Rise) Step(int key, int number)
    {
        float length = keys[key + 1].Time - keys[key].Time;
        return (length, (keys[key + 1].Values[number] - keys[key].Values[number]) / length);
    }

    static float WithoutOvershoot(float rise, float nextRise, float length, float nextLength)
    {
        if (rise * nextRise <= 0f) return 0f;
        (float weight, float nextWeight) = (2f * nextLength + length, nextLength + 2f * length);
        return (weight + nextWeight) / (weight / rise + nextWeight / nextRise);
    }
}
