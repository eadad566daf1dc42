using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// A text broken into lines. Shaping happens once for a text; lines can then be found for any width and size, which makes it cheap to
/// look for the largest size that fits.
/// </summary>
sealed class TextShape
{
    readonly RichText rich = new();
    readonly List<Glyph> glyphs = [], arranged = [];
    byte[]? levels;

    public string Letters => rich.Letters;

    /// <summary>In reading order.</summary>
    public IReadOnlyList<Glyph> Glyphs => glyphs;

    /// <summary>In visual order from left to right, for the lines that were found last.</summary>
    public IReadOnlyList<Glyph> Seen => levels is null ? glyphs : arranged;

    /// <summary>Whether the text runs from right to left at this glyph.</summary>
    public bool IsRightToLeft(in Glyph glyph) => LevelAt(glyph.Letter) % 2 == 1;

    public TextStyle Style(in Glyph glyph) => rich.Styles[glyph.Style];

    public void Read(string text, Font font, bool marks, bool tabular)
    {
        rich.Read(text, marks);
        glyphs.Clear();
        string letters = CurlApostrophes(rich.Letters);
        levels = Directions.Find(letters);
        for (int span = 0; span < rich.Spans.Count; span++)
        {
            (int start, int style) = rich.Spans[span];
            int end = span + 1 < rich.Spans.Count ? rich.Spans[span + 1].Start : letters.Length;
            int first = glyphs.Count;
            Shape(letters, start, end, font, tabular);
            for (int i = first; i < glyphs.Count; i++) glyphs[i] = glyphs[i] with { Style = style };
        }
    }

    /// <summary>
    /// Replaces straight apostrophes by curly ones. The font itself only does this between lower-case letters, so not in "I'll".
    /// </summary>
    static string CurlApostrophes(string letters) => !letters.Contains('\'') ? letters : string.Create(letters.Length, letters,
        static (curled, typed) =>
        {
            typed.CopyTo(curled);
            for (int i = 1; i < typed.Length; i++)
                if (typed[i] == '\'' && char.IsLetter(typed[i - 1])) curled[i] = '\u2019';
        });

    /// <summary>Shapes parts with the same font and direction together, so that ligatures and kerning work.</summary>
    void Shape(string letters, int start, int end, Font font, bool tabular)
    {
        FontFace? face = null;
        int begun = start;
        for (int i = start; i < end;)
        {
            Rune.DecodeFromUtf16(letters.AsSpan(i, end - i), out Rune sign, out int length);
            FontFace next = Rune.IsWhiteSpace(sign) && face is not null ? face : font.FaceFor(sign.Value);
            if (face is not null && (!ReferenceEquals(next, face) || LevelAt(i) != LevelAt(begun)))
            {
                face.Shape(letters, RunOf(begun, i), tabular, glyphs);
                begun = i;
            }
            face = next;
            i += length;
        }
        if (begun < end) face!.Shape(letters, RunOf(begun, end), tabular, glyphs);
    }

    int LevelAt(int letter) => levels?[letter] ?? 0;

    TextRun RunOf(int start, int end) => new(start, end - start, LevelAt(start) % 2 == 1);

    /// <summary>
    /// Puts the glyphs in visual order. Spaces at a line break stay at the line's end, because they are invisible and would shift the line.
    /// Only those at the end of the text are visible, while the player types.
    /// </summary>
    void Arrange(List<TextLine> lines)
    {
        if (levels is null) return;
        arranged.Clear();
        arranged.AddRange(glyphs);
        foreach (TextLine line in lines)
        {
            int end = line.End;
            while (end < glyphs.Count && end > line.Start && rich.Letters[glyphs[end - 1].Letter] == ' ') end--;
            Directions.ReorderGlyphs(arranged, line.Start, end, levels);
        }
    }

    /// <summary>Finds the lines for a width, and returns the size of the whole.</summary>
    /// <param name="size">The font size of text without a size mark; marked sizes shrink along with it from the full size.</param>
    /// <param name="lines">Gets the lines; null if only the size is wanted.</param>
    public Vector2 Break(float width, float size, float fullSize, float lineHeight, List<TextLine>? lines = null)
    {
        lines?.Clear();
        Vector2 whole = Vector2.Zero;
        float shrink = size / fullSize;
        int start = 0, lastBreak = -1;
        float x = 0f, breakWidth = 0f, tallest = 0f, breakTallest = 0f, inked = 0f;

        void End(int end, int next, float lineWidth, float lineTallest)
        {
            float height = (lineTallest > 0f ? lineTallest : size) * lineHeight;
            lines?.Add(new TextLine(start, end, lineWidth, height));
            whole = new Vector2(Math.Max(whole.X, lineWidth), whole.Y + height);
            (start, lastBreak, x, tallest, inked) = (next, -1, 0f, 0f, 0f);
        }

        for (int i = 0; i < glyphs.Count; i++)
        {
            Glyph glyph = glyphs[i];
            char letter = rich.Letters[glyph.Letter];
            if (letter == '\n')
            {
                End(i, i + 1, inked, tallest);
                continue;
            }
            if (i > start && letter != ' ' && LineBreaks.CanBreakAt(rich.Letters, glyph.Letter))
                (lastBreak, breakWidth, breakTallest) = (i, inked, tallest);

            float glyphSize = Style(glyph).Size is > 0f and var marked ? marked * shrink : size;
            float advance = glyph.Advance * glyphSize;
            if (letter != ' ' && x + advance > width + 0.01f && i > start)
            {
                if (lastBreak > start) End(lastBreak, lastBreak, breakWidth, breakTallest);
                else End(i, i, inked, tallest);
                i = start - 1;
                continue;
            }
            x += advance;
            tallest = Math.Max(tallest, glyphSize);
            if (letter != ' ') inked = x;
        }
        End(glyphs.Count, glyphs.Count, inked, tallest);
        if (lines is not null) Arrange(lines);
        return whole;
    }
}

/// <summary>The glyphs of a line, and the space it takes. Blanks at its end have no width.</summary>
readonly record struct TextLine(int Start, int End, float Width, float Height);

/// <summary>A piece of a text that is shaped at once.</summary>
readonly record struct TextRun(int Start, int Length, bool IsRightToLeft);
