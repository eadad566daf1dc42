using SkiaSharp;

namespace Engine;

/// <summary>The pens and papers that all drawn pictures share.</summary>
static class Art
{
    /// <summary>In the system's own order of colours: drawing takes half the time with it.</summary>
    public static SKBitmap Blank(float width, float height)
    {
        var info = new SKImageInfo(Math.Max(1, (int)MathF.Ceiling(width)), Math.Max(1, (int)MathF.Ceiling(height)),
            SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        var bitmap = new SKBitmap(info);
        bitmap.Erase(SKColors.Transparent);
        return bitmap;
    }

    /// <summary>Textures want red first. Nothing can be drawn into the picture afterwards.</summary>
    public static void PutRedFirst(SKBitmap picture)
    {
        if (picture.ColorType == SKColorType.Bgra8888) SKSwizzle.SwapRedBlue(picture.GetPixels(), picture.Width * picture.Height);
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
