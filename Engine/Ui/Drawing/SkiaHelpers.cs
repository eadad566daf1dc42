using SkiaSharp;

namespace Engine;

/// <summary>The drawing tools that all rendered pictures share.</summary>
static class SkiaHelpers
{
    /// <summary>An empty picture in the system's own pixel format, which halves the drawing time.</summary>
    public static SKBitmap CreateBitmap(float width, float height)
    {
        var info = new SKImageInfo(Math.Max(1, (int)MathF.Ceiling(width)), Math.Max(1, (int)MathF.Ceiling(height)),
            SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        var bitmap = new SKBitmap(info);
        bitmap.Erase(SKColors.Transparent);
        return bitmap;
    }

    /// <summary>Converts the picture to the pixel format of textures. Nothing can be drawn into it afterwards.</summary>
    public static void ConvertToRgba(SKBitmap picture)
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
