using SkiaSharp;

namespace Engine;

/// <summary>The appearance of a glyph: its font, its size in pixels, and its horizontal offset in quarters of a pixel.</summary>
readonly record struct GlyphLook(FontFace Face, ushort Id, float Size, int Quarter);

/// <summary>Draws glyphs in white, so that each is drawn once for all colours.</summary>
static class GlyphArt
{
    static readonly RasterCache<GlyphLook> Cache = new(Draw);

    public static Raster? Get(in GlyphLook look) => Cache.Get(look);

    static Drawing? Draw(GlyphLook look)
    {
        using var font = new SKFont(look.Face.Typeface, look.Size);
        (font.Embolden, font.Hinting, font.Subpixel) = (look.Face.ShouldEmbolden, SKFontHinting.None, true);
        using SKPath? path = font.GetGlyphPath(look.Id);
        if (path is null || path.IsEmpty) return null;

        float shift = look.Quarter / 4f;
        SKRect box = path.Bounds;
        (int left, int top) = ((int)MathF.Floor(box.Left + shift) - 1, (int)MathF.Floor(box.Top) - 1);
        SKBitmap bitmap = SkiaHelpers.CreateBitmap(box.Right + shift - left + 1f, box.Bottom - top + 1f);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(shift - left, -top);
        using SKPaint fill = SkiaHelpers.Fill(Color.White);
        canvas.DrawPath(path, fill);
        return new Drawing(bitmap, left, top);
    }
}
