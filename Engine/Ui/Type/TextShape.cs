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
    readonly List<Glyph> glyphs = [], visualGlyphs = [];
    byte[]? levels;

    public string Letters => rich.Letters;

    /// <summary>In reading order.</summary>
    public IReadOnlyList<Glyph> Glyphs => glyphs;

    /// <summary>In visual order from left to right, for the lines that were found last.</summary>
    public IReadOnlyList<Glyph> VisualGlyphs => levels is null ? glyphs : visualGlyphs;

    /// <summary>Whether the text runs from right to left at this glyph.</summary>
    public bool IsRightToLeft(in Glyph glyph) => GetLevel(glyph.Letter) % 2 == 1;

    public TextStyle Style(in Glyph glyph) => rich.Styles[glyph.Style];

    public void Read(string text, Font font, bool hasMarks, bool tabular)
    {
        rich.Read(text, hasMarks);
        glyphs.Clear();
        string letters = CurlApostrophes(rich.Letters);
        levels = TextDirections.Find(letters);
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
        int runStart = start;
        for (int i = start; i < end;)
        {
            Rune.DecodeFromUtf16(letters.AsSpan(i, end - i), out Rune character, out int length);
            FontFace nextFace = Rune.IsWhiteSpace(character) && face is not null ? face : font.GetFace(character.Value);
            if (face is not null && (!ReferenceEquals(nextFace, face) || GetLevel(i) != GetLevel(runStart)))
            {
                face.Shape(letters, CreateRun(runStart, i), tabular, glyphs);
                runStart = i;
            }
            face = nextFace;
            i += length;
        }
        if (runStart < end) face!.Shape(letters, CreateRun(runStart, end), tabular, glyphs);
    }

    int GetLevel(int letter) => levels?[letter] ?? 0;

    TextRun CreateRun(int start, int end) => new(start, end - start, GetLevel(start) % 2 == 1);

    /// <summary>
    /// Puts the glyphs in visual order. Spaces at a line break stay at the line's end, because they are invisible and would shift the line.
    /// Only those at the end of the text are visible, while the player types.
    /// </summary>
    void Arrange(List<TextLine> lines)
    {
        if (levels is null) return;
        visualGlyphs.Clear();
        visualGlyphs.AddRange(glyphs);
        foreach (TextLine line in lines)
        {
            int end = line.End;
            while (end < glyphs.Count && end > line.Start && rich.Letters[glyphs[end - 1].Letter] == ' ') end--;
            TextDirections.ReorderGlyphs(visualGlyphs, line.Start, end, levels);
        }
    }

    /// <summary>Finds the lines for a width, and returns the size of the whole.</summary>
    /// <param name="size">The font size of text without a size mark; marked sizes shrink along with it from the full size.</param>
    /// <param name="lines">Gets the lines; null if only the size is wanted.</param>
    public Vector2 Break(float width, float size, float fullSize, float lineHeight, List<TextLine>? lines = null)
    {
        lines?.Clear();
        Vector2 totalSize = Vector2.Zero;
        float sizeFactor = size / fullSize;
        int start = 0, lastBreak = -1;
        float x = 0f, breakWidth = 0f, maxGlyphSize = 0f, breakMaxGlyphSize = 0f, visibleWidth = 0f;

        void EndLine(int end, int nextStart, float lineWidth, float lineMaxGlyphSize)
        {
            float height = (lineMaxGlyphSize > 0f ? lineMaxGlyphSize : size) * lineHeight;
            lines?.Add(new TextLine(start, end, lineWidth, height));
            totalSize = new Vector2(Math.Max(totalSize.X, lineWidth), totalSize.Y + height);
            (start, lastBreak, x, maxGlyphSize, visibleWidth) = (nextStart, -1, 0f, 0f, 0f);
        }

        for (int i = 0; i < glyphs.Count; i++)
        {
            Glyph glyph = glyphs[i];
            char letter = rich.Letters[glyph.Letter];
            if (letter == '\n')
            {
                EndLine(i, i + 1, visibleWidth, maxGlyphSize);
                continue;
            }
            if (i > start && letter != ' ' && LineBreaks.CanBreakAt(rich.Letters, glyph.Letter))
                (lastBreak, breakWidth, breakMaxGlyphSize) = (i, visibleWidth, maxGlyphSize);

            float glyphSize = Style(glyph).Size is > 0f and var markedSize ? markedSize * sizeFactor : size;
            float advance = glyph.Advance * glyphSize;
            if (letter != ' ' && x + advance > width + 0.01f && i > start)
            {
                if (lastBreak > start) EndLine(lastBreak, lastBreak, breakWidth, breakMaxGlyphSize);
                else EndLine(i, i, visibleWidth, maxGlyphSize);
                i = start - 1;
                continue;
            }
            x += advance;
            maxGlyphSize = Math.Max(maxGlyphSize, glyphSize);
            if (letter != ' ') visibleWidth = x;
        }
        EndLine(glyphs.Count, glyphs.Count, visibleWidth, maxGlyphSize);
        if (lines is not null) Arrange(lines);
        return totalSize;
    }
}

/// <summary>The glyphs of a line, and the space it takes. Blanks at its end have no width.</summary>
readonly record struct TextLine(int Start, int End, float Width, float Height);

/// <summary>A piece of a text that is shaped at once.</summary>
readonly record struct TextRun(int Start, int Length, bool IsRightToLeft);
