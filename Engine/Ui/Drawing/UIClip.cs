using System.Numerics;

namespace Engine;

/// <summary>What part of the screen may be drawn on: a rectangle in pixels, and the shape of a mask.</summary>
readonly record struct UIClip(int Left, int Top, int Right, int Bottom, Raster? Mask = null, bool IsMaskInverted = false,
    Vector3 MaskX = default, Vector3 MaskY = default)
{
    public static readonly UIClip Everything = new(int.MinValue, int.MinValue, int.MaxValue, int.MaxValue);

    public bool IsUnlimited => Right == int.MaxValue;

    public bool IsEmpty => Right <= Left || Bottom <= Top;

    public UIClip LimitTo(Vector2 min, Vector2 max) => this with
    {
        Left = Math.Max(Left, (int)MathF.Round(min.X)),
        Top = Math.Max(Top, (int)MathF.Round(min.Y)),
        Right = Math.Min(Right, (int)MathF.Round(max.X)),
        Bottom = Math.Min(Bottom, (int)MathF.Round(max.Y)),
    };

    /// <summary>Adds a picture as a mask over the pixels of a frame.</summary>
    public UIClip WithMask(Raster mask, PixelFrame frame)
    {
        Vector2 across = frame.Across * frame.Width, down = frame.Down * frame.Height;
        float area = across.X * down.Y - across.Y * down.X;
        Vector3 GetRow(float x, float y) => new(x / area, y / area, -(frame.Corner.X * x + frame.Corner.Y * y) / area);
        return this with { Mask = mask, MaskX = GetRow(down.Y, -down.X), MaskY = GetRow(-across.Y, across.X) };
    }
}
