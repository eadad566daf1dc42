namespace Engine;

/// <summary>
/// A stream of random numbers that is the same for the same seed on every machine and runtime. Things that must be repeatable own
/// one; everything else shares <see cref="Shared"/>, which tests replace.
/// </summary>
public sealed class RandomSource(ulong seed)
{
    ulong state = Mix(seed + 0x9E3779B97F4A7C15);

    public static RandomSource Shared { get; set; } = new((ulong)DateTime.UtcNow.Ticks);

    /// <summary>From min up to max, both included.</summary>
    public float Range(float min, float max) => min + (max - min) * ((Next() >> 40) / (float)0xFFFFFF);

    /// <summary>From min to max, excluding max. An empty range gives min.</summary>
    public int Range(int min, int max) => max <= min ? min : min + (int)((Next() >> 32) * (ulong)((long)max - min) >> 32);

    /// <summary>True in the given share of draws.</summary>
    public bool Chance(float fraction) => (Next() >> 40) / (float)0x1000000 < fraction;

    ulong Next() => Mix(state += 0x9E3779B97F4A7C15);

    static ulong Mix(ulong z)
    {
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}
