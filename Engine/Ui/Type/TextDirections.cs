using System.Buffers;
using System.Globalization;

namespace Engine;

/// <summary>
/// Finds the parts of a text that run from right to left, as in Hebrew and Arabic. Numbers and words of other languages among them don't.
/// Punctuation and spaces follow the letters around them, or the whole text if these differ.
/// </summary>
static class TextDirections
{
    enum Kind
    {
        LeftToRight,
        RightToLeft,
        Number,
        Neutral,
    }

    static readonly SearchValues<char> NumberSeparators = SearchValues.Create(".,:/-+");

    static bool IsRightToLeft(char letter) =>
        letter is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC';

    /// <returns>
    /// How deeply each letter is nested in parts with alternating directions; odd levels run from right to left. Null if none does.
    /// </returns>
    public static byte[]? Find(string letters)
    {
        if (!letters.AsSpan().ContainsAnyInRange('\u0590', '\uFEFC') || !letters.Any(IsRightToLeft)) return null;
        Kind[] kinds = [.. letters.Select(GetKind)];
        Kind baseDirection = Array.Find(kinds, static kind => kind is Kind.LeftToRight or Kind.RightToLeft);
        JoinNumbers(letters, kinds, baseDirection);
        JoinBrackets(letters, kinds, baseDirection);
        ResolveNeutrals(kinds, baseDirection);
        return Array.ConvertAll(kinds,
            kind => (byte)(kind == Kind.RightToLeft ? 1 : kind == Kind.Number || baseDirection == Kind.RightToLeft ? 2 : 0));
    }

    static Kind GetKind(char letter) => char.IsDigit(letter) ? Kind.Number : IsRightToLeft(letter) ? Kind.RightToLeft
        : char.IsLetter(letter) || char.IsSurrogate(letter) ? Kind.LeftToRight : Kind.Neutral;

    /// <summary>
    /// Treats a time or a price as one number. After a word in another language, the number follows that word's direction.
    /// </summary>
    static void JoinNumbers(string letters, Kind[] kinds, Kind baseDirection)
    {
        Kind previousDirection = baseDirection;
        for (int i = 0; i < kinds.Length; i++)
        {
            bool followsDigit = i > 0 && char.IsDigit(letters[i - 1]), precedesDigit = i + 1 < kinds.Length && char.IsDigit(letters[i + 1]);
            if (followsDigit && precedesDigit && NumberSeparators.Contains(letters[i]) || (followsDigit || precedesDigit)
                && IsUnit(letters[i]))
                kinds[i] = Kind.Number;
            if (kinds[i] == Kind.Number && previousDirection == Kind.LeftToRight) kinds[i] = Kind.LeftToRight;
            else if (kinds[i] is Kind.LeftToRight or Kind.RightToLeft) previousDirection = kinds[i];
        }
    }

    static bool IsUnit(char character) => character is '%' or '°' || char.GetUnicodeCategory(character) == UnicodeCategory.CurrencySymbol;

    /// <summary>Gives both brackets of a pair the same direction, because they would otherwise be drawn in the wrong order.</summary>
    static void JoinBrackets(string letters, Kind[] kinds, Kind baseDirection)
    {
        var open = new Stack<int>();
        for (int i = 0; i < kinds.Length; i++)
        {
            if (letters[i] is '(' or '[' or '{') open.Push(i);
            if (letters[i] is not (')' or ']' or '}') || !open.TryPop(out int first)) continue;
            Kind[] within = [.. kinds[first..i].Where(static kind => kind != Kind.Neutral).Select(ToDirection)];
            if (within.Length > 0)
                kinds[first] = kinds[i] = within.Contains(baseDirection)
                    ? baseDirection : ToDirection(kinds[..first].LastOrDefault(static kind => kind != Kind.Neutral, baseDirection));
        }
    }

    /// <summary>For the letters around them, numbers count as right to left.</summary>
    static Kind ToDirection(Kind kind) => kind == Kind.LeftToRight ? Kind.LeftToRight : Kind.RightToLeft;

    static void ResolveNeutrals(Kind[] kinds, Kind baseDirection)
    {
        for (int i = 0; i < kinds.Length;)
        {
            int end = i;
            while (end < kinds.Length && kinds[end] == Kind.Neutral) end++;
            Kind before = i == 0 ? baseDirection : ToDirection(kinds[i - 1]);
            Kind after = end == kinds.Length ? baseDirection : ToDirection(kinds[end]);
            kinds.AsSpan(i, end - i).Fill(before == after ? before : baseDirection);
            i = end + 1;
        }
    }

    /// <summary>Reorders a line's glyphs from reading order to visual order.</summary>
    public static void ReorderGlyphs(List<Glyph> glyphs, int start, int end, byte[] levels)
    {
        for (int level = 2; level > 0; level--)
            for (int i = start; i < end; i++)
            {
                int first = i;
                while (i < end && levels[glyphs[i].Letter] >= level) i++;
                glyphs.Reverse(first, i - first);
            }
    }
}
