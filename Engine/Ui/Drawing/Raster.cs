using SkiaSharp;

namespace Engine;

/// <summary>A picture that was drawn into a texture: its area there, its size in pixels, and its offset from its origin.</summary>
sealed record Raster(uint Texture, float U0, float V0, float U1, float V1, int Width, int Height)
{
    public int Left { get; init; }

    public int Top { get; init; }
}

/// <summary>A new picture that will be copied into a texture.</summary>
readonly record struct Drawing(SKBitmap Bitmap, int Left = 0, int Top = 0)
{
    public static implicit operator Drawing(SKBitmap bitmap) => new(bitmap);
}
