using System.Globalization;
using System.Text;

namespace Plumefrolic.Server;

/// <summary>What players write to each other and of themselves, as others may see it.</summary>
static class Writing
{
    /// <summary>
    /// One line without bad words. Signs that nobody sees are gone: they would turn the writing round, also that beside it, or look like
    /// another word.
    /// </summary>
    /// <param name="longest">In letters; what is more is cut off.</param>
    public static string Clean(string words, int longest = int.MaxValue)
    {
        var clean = new StringBuilder();
        foreach (Rune letter in words.ReplaceLineEndings(" ").Trim().EnumerateRunes())
        {
            if (clean.Length + letter.Utf16SequenceLength > longest) break;
            if (IsSeen(letter)) clean.Append(letter.ToString());
        }
        return BadWords.Mask(clean.ToString().Trim());
    }

    static bool IsSeen(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
            or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);
}
