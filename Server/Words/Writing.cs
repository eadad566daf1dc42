using System.Globalization;
using System.Text;

namespace Plumefrolic.Server;

/// <summary>Cleans texts that players write, before others see them.</summary>
static class Writing
{
    /// <summary>
    /// Returns a single line without bad words. Invisible characters are removed, because they could reverse the direction of the text, or
    /// make it look like another word.
    /// </summary>
    /// <param name="longest">In characters; the rest is cut off.</param>
    public static string Clean(string words, int longest = int.MaxValue)
    {
        var clean = new StringBuilder();
        foreach (Rune letter in words.ReplaceLineEndings(" ").Trim().EnumerateRunes())
        {
            if (clean.Length + letter.Utf16SequenceLength > longest) break;
            if (IsVisible(letter)) clean.Append(letter.ToString());
        }
        return BadWords.Mask(clean.ToString().Trim());
    }

    static bool IsVisible(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
            or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);
}
