using SkiaSharp;

namespace Engine;

/// <summary>The pens and papers that all drawn pictures share.</summary>
static class Art
{
    public static SKBitmap Blank(float width, float height)
    {
        var info = new SKImageInfo(Math.Max(1, (int)MathF.Ceiling(width)), Math.Max(1, (int)MathF.Ceiling(height)),
            SKColorType.Rgba8888, SKAlphaType.Premul);
        var bitmap = new SKBitmap(info);
        bitmap.Erase(SKColors.Transparent);
        return bitmap;
    }

    public static SKPaint Fill(Color color) => new() { IsAntialias = true, ColorF = color.ToSkia() };

    public static SKPaint Stroke(Color color, float width) => new()
    {
        IsAntialias = true,
        IsStroke = true,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
        ColorF = color.ToSkia(),
    };

    public static SKColorF ToSkia(this Color color) => new(color.R, color.G, color.B, color.A);
}
