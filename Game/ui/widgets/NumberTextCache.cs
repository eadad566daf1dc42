using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// Caches the texts of numbers with one decimal. Numbers that follow a ball change in every frame, and would otherwise allocate a string
/// each time.
/// </summary>
static class NumberTextCache
{
    /// <summary>In tenths; larger than any course.</summary>
    const int CachedCount = 6000;

    static readonly string[] tenths = [.. Enumerable.Range(0, CachedCount).Select(static count => Write(count / 10f))];

    public static string Of(float number)
    {
        float counted = MathF.Round(number * 10f);
        return counted is >= 0f and < CachedCount ? tenths[(int)counted] : Write(number);
    }

    static string Write(float number) => number.ToString("F1", CultureInfo.InvariantCulture);
}
