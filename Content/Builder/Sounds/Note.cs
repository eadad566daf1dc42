using System.Globalization;

namespace Plumefrolic.Content;

/// <summary>Note names: "G#4" is number 68; middle C is C4, number 60.</summary>
static class Note
{
    const string Letters = "C D EF G A B";

    /// <exception cref="FormatException">The text isn't a note.</exception>
    public static int Parse(string name)
    {
        int step = name.Length > 1 ? Letters.IndexOf(name[0]) : -1;
        int sign = step < 0 ? 0 : name[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        if (step < 0 || name[0] == ' ' || !int.TryParse(name.AsSpan(sign == 0 ? 1 : 2), CultureInfo.InvariantCulture, out int octave))
            throw new FormatException($"'{name}' isn't a note like G#4");
        return step + sign + 12 * (octave + 1);
    }

    public static double ToHertz(int number) => 440 * Math.Pow(2, (number - 69) / 12.0);
}
