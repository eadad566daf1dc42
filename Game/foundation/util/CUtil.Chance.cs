using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <content>Draws from the shared random source.</content>
public static partial class CUtil
{
    /// <summary>A random wind speed, which may lie slightly outside the bounds but never below 0.</summary>
    /// <param name="lowwind">Draws from the lower half.</param>
    public static float GetRandomWind(float min, float max, bool lowwind, RandomSource random)
    {
        if (lowwind) max = (min + max) * 0.5f;
        float wind = random.Range(min - 0.4f, max + 0.4f);
        return wind < 0f || max == 0f ? 0f : wind;
    }

    public static float GetRandomValueInVector2(Vector2 bounds) =>
        RandomSource.Shared.Range(Math.Min(bounds.X, bounds.Y), Math.Max(bounds.X, bounds.Y));

    /// <summary>
    /// Draws whether something with this chance (0 to 1, four decimals) succeeds. With fewer decimals it succeeds less often than stated,
    /// and at 0.1 practically never, so tables use 0.1001.
    /// </summary>
    public static bool IsRandomRate(float rate, out float random)
    {
        rate = RoundToFourDecimals(rate);
        random = RoundToFourDecimals(OnRandomRate(rate));
        return random <= rate;
    }

    static float RoundToFourDecimals(float value) =>
        float.Parse(value.ToString("f4", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    /// <summary>A random number from the smallest step that the rate's decimals can express up to 1.</summary>
    public static float OnRandomRate(float rate)
    {
        int decimals = GetRateNum(rate);
        return RandomSource.Shared.Range(decimals == 0 ? 0f : MathF.Pow(10f, -decimals), 1f);
    }

    /// <summary>How many digits a number has after its decimal point.</summary>
    public static int GetRateNum(float rate)
    {
        string text = rate.ToString(CultureInfo.InvariantCulture);
        int pointIndex = text.IndexOf('.');
        return pointIndex < 0 ? 0 : text.Length - pointIndex - 1;
    }
}
