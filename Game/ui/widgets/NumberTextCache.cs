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

    static readonly string[] textsByTenths = [.. Enumerable.Range(0, CachedCount).Select(static count => Format(count / 10f))];

    public static string GetText(float number)
    {
        float tenthCount = MathF.Round(number * 10f);
        return tenthCount is >= 0f and < CachedCount ? textsByTenths[(int)tenthCount] : Format(number);
    }

    static string Format(float number) => number.ToString("F1", CultureInfo.InvariantCulture);
}
