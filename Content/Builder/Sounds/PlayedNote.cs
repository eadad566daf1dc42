using System.Globalization;
using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>A note of a sound, written as "PITCH@start:length/decibels" in milliseconds; length and decibels may be missing.</summary>
sealed partial record PlayedNote(double Hertz, int Start, int? Length, double Decibels)
{
    [GeneratedRegex(@"^([A-G][#b]?\d)@(\d+)(?::(\d+))?(?:/(-?[\d.]+))?$")]
    private static partial Regex Form();

    static PlayedNote Parse(string text)
    {
        if (Form().Match(text) is not { Success: true, Groups: var parts })
            throw new FormatException($"'{text}' isn't a note like G4@30:90/-3");
        return new PlayedNote(
            Note.ToHertz(Note.Parse(parts[1].Value)),
            int.Parse(parts[2].Value, CultureInfo.InvariantCulture),
            parts[3].Success ? int.Parse(parts[3].Value, CultureInfo.InvariantCulture) : null,
            parts[4].Success ? double.Parse(parts[4].Value, CultureInfo.InvariantCulture) : 0);
    }

    /// <summary>Reads all notes of a layer from one text.</summary>
    public sealed class ListReader() : ParsedTextConverter<PlayedNote[]>(text => [.. text.Split(' ').Select(Parse)]);
}
