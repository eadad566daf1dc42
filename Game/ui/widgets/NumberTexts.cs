using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// Numbers with one decimal, written once: those that follow a ball change in every frame, and would each leave a text behind.
/// </summary>
static class NumberTexts
{
    /// <summary>In tenths; beyond any course.</summary>
    const int Most = 6000;

    static readonly string[] tenths = [.. Enumerable.Range(0, Most).Select(static count => Write(count / 10f))];

    public static string Of(float number)
    {
        float counted = MathF.Round(number * 10f);
        return counted is >= 0f and < Most ? tenths[(int)counted] : Write(number);
    }

    static string Write(float number) => number.ToString("F1", CultureInfo.InvariantCulture);
}
