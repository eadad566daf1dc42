using System.Globalization;
using System.Text;

namespace Plumefrolic.Server;

/// <summary>Cleans texts that players write, before others see them.</summary>
static class TextCleaner
{
    /// <summary>
    /// Returns a single line without bad words. Invisible characters are removed, because they could reverse the direction of the text, or
    /// make it look like another word.
    /// </summary>
    /// <param name="maxLength">In characters; the rest is cut off.</param>
    public static string Clean(string text, int maxLength = int.MaxValue)
    {
        var result = new StringBuilder();
        foreach (Rune letter in text.ReplaceLineEndings(" ").Trim().EnumerateRunes())
        {
            if (result.Length + letter.Utf16SequenceLength > maxLength) break;
            if (IsVisible(letter)) result.Append(letter.ToString());
        }
        return BadWords.Mask(result.ToString().Trim());
    }

    static bool IsVisible(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
            or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);
}
