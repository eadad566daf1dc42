using SkiaSharp;

namespace Engine;

/// <summary>
/// Something that has been drawn into a texture: where it lies there, its size in pixels, and its place beside its origin.
/// </summary>
sealed record Raster(uint Texture, float U0, float V0, float U1, float V1, int Width, int Height)
{
    public int Left { get; init; }

    public int Top { get; init; }
}

/// <summary>A fresh picture on its way into a texture.</summary>
readonly record struct Drawing(SKBitmap Bitmap, int Left = 0, int Top = 0)
{
    public static implicit operator Drawing(SKBitmap bitmap) => new(bitmap);
}
