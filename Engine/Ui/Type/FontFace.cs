using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Engine;

/// <summary>A font file that can shape text and draw glyphs. All measures are relative to the font size.</summary>
sealed class FontFace
{
    const int BoldWeight = 600;

    static readonly Feature TabularNumbers = new(new Tag('t', 'n', 'u', 'm'));

    readonly HarfBuzzSharp.Font shaper;
    readonly SKFont skFont;
    readonly float emsPerUnit;

    public FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        skFont = new SKFont(typeface);
        using Blob blob = typeface.OpenStream(out int index).ToHarfBuzzBlob();
        using var face = new Face(blob, index) { UnitsPerEm = typeface.UnitsPerEm };
        shaper = new HarfBuzzSharp.Font(face);
        shaper.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        shaper.SetFunctionsOpenType();
        emsPerUnit = 1f / typeface.UnitsPerEm;
    }

    public SKTypeface Typeface { get; }

    /// <summary>Fonts without a bold weight are thickened, so that mixed text looks even.</summary>
    public bool ShouldEmbolden => Typeface.FontStyle.Weight < BoldWeight;

    public bool HasGlyph(int character) => skFont.ContainsGlyph(character);

    /// <summary>Appends the glyphs of a part of the text in reading order. Their letter indices refer to the whole text.</summary>
    public void Shape(string text, TextRun run, bool tabular, List<Glyph> glyphs)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text, run.Start, run.Length);
        buffer.GuessSegmentProperties();
        buffer.Direction = run.IsRightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        int firstNew = glyphs.Count;
        if (tabular) shaper.Shape(buffer, TabularNumbers);
        else shaper.Shape(buffer);
        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        for (int i = 0; i < infos.Length; i++)
        {
            glyphs.Add(new Glyph
            {
                Face = this,
                Id = (ushort)infos[i].Codepoint,
                Letter = (int)infos[i].Cluster,
                Advance = positions[i].XAdvance * emsPerUnit,
                OffsetX = positions[i].XOffset * emsPerUnit,
                OffsetY = positions[i].YOffset * emsPerUnit,
            });
        }
        if (run.IsRightToLeft) glyphs.Reverse(firstNew, glyphs.Count - firstNew); // the shaper returns them in visual order
    }
}
