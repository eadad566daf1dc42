using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite. Without one there is nothing to see, but touches are still caught.</summary>
public class Image : Graphic, IAnimatedValue
{
    static readonly RasterCache<(Sprite Sprite, int Width, int Height)> Rasters = new(key => key.Sprite.Draw(key.Width, key.Height));

    /// <summary>The tint of coloured pictures in a disabled element.</summary>
    static readonly Color DisabledTint = new(1f, 1f, 1f, 0.45f);

    float fillAmount = 1f;

    public Image() => HitTarget = true;

    [Optional] public Sprite? Sprite { get; set; }

    /// <summary>Shown in place of the sprite for a while; null ends that.</summary>
    public Sprite? OverrideSprite { get; set; }

    public ImageKind Kind { get; set; }

    /// <summary>The share that filled kinds show.</summary>
    public float FillAmount { get => fillAmount; set => fillAmount = Math.Clamp(value, 0f, 1f); }

    /// <summary>Fills from the right or the top instead of from the left or the bottom, or a radial image in the other direction.</summary>
    public bool FillReversed { get; set; }

    /// <summary>Keeps the sprite's own proportions inside the rectangle.</summary>
    public bool KeepRatio { get; set; }

    /// <summary>Whether the image is visible outside the mask around it instead of inside.</summary>
    public bool OutsideMask { get; set; }

    public Sprite? VisibleSprite => OverrideSprite ?? Sprite;

    float IAnimatedValue.AnimatedValue { set => FillAmount = value; }

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (VisibleSprite is { } sprite) Rect.Resize(sprite.Size);
    }

    internal override void Draw(UIPainter painter)
    {
        if (VisibleSprite is not { } sprite) return;
        PixelFrame frame = GetPixelFrame(painter, GetSpriteArea(sprite));
        if (frame.Width < 1f || frame.Height < 1f) return;
        Raster? raster = Kind == ImageKind.Sliced
            ? Rasters.Get((sprite, ToWholePixels(sprite.Size.X * frame.Scale), ToWholePixels(sprite.Size.Y * frame.Scale)))
            : Rasters.Get((sprite, ToWholePixels(frame.Width), ToWholePixels(frame.Height)));
        if (raster is null) return;

        UIClip clip = painter.Clip;
        if (OutsideMask) painter.Clip = clip with { IsMaskInverted = !clip.IsMaskInverted };
        Rgba color = painter.PackColor(sprite.IsIcon ? GetInkColor(painter) : painter.DisabledTextColor is null ? Color * Tint
            : Color * Tint * DisabledTint);
        switch (Kind)
        {
            case ImageKind.Simple: Part(painter, frame, raster, 0f, 0f, 1f, 1f, color); break;
            case ImageKind.Sliced: painter.DrawSliced(frame, raster, sprite.Borders * frame.Scale, 0f, color); break;
            case ImageKind.Horizontal: Part(painter, frame, raster, FillReversed ? 1f - fillAmount : 0f, 0f, fillAmount, 1f, color); break;
            case ImageKind.Vertical: Part(painter, frame, raster, 0f, FillReversed ? 0f : 1f - fillAmount, 1f, fillAmount, color); break;
            case ImageKind.Radial: DrawRadial(painter, frame, raster, color); break;
        }
        painter.Clip = clip;
    }

    /// <summary>A sprite drawn at a height in pixels, for graphics that show it in their own way.</summary>
    internal static Raster? GetRaster(Sprite sprite, float height) =>
        Rasters.Get((sprite, ToWholePixels(height * sprite.Size.X / sprite.Size.Y), ToWholePixels(height)));

    static int ToWholePixels(float size) => Math.Max(1, (int)MathF.Round(size));

    Area GetSpriteArea(Sprite sprite)
    {
        Area area = Rect.Bounds;
        if (!KeepRatio || sprite.Size.X <= 0f || sprite.Size.Y <= 0f) return area;
        Vector2 size = sprite.Size * Math.Min(area.Width / sprite.Size.X, area.Height / sprite.Size.Y);
        return new Area(area.Center.X - size.X / 2f, area.Center.Y - size.Y / 2f, size.X, size.Y);
    }

    static void Part(UIPainter painter, in PixelFrame frame, Raster raster, float x, float y, float width, float height, Rgba color) =>
        painter.Draw(frame, raster, x * frame.Width, y * frame.Height, width * frame.Width, height * frame.Height,
            x * raster.Width, y * raster.Height, (x + width) * raster.Width, (y + height) * raster.Height, color);

    /// <summary>Draws triangles from the middle to the edge, from one corner to the next until the share is reached.</summary>
    void DrawRadial(UIPainter painter, in PixelFrame frame, Raster raster, Rgba color)
    {
        var center = new Vector2(0.5f);
        Span<Vector2> corners = stackalloc Vector2[4];
        for (float from = 0f, to; from < fillAmount; from = to)
        {
            to = Math.Min(fillAmount, MathF.Floor((from + 0.125f) * 4f + 1e-4f) / 4f + 0.125f);
            (corners[0], corners[1]) = (center, GetEdgePoint(from));
            corners[2] = corners[3] = GetEdgePoint(to);
            painter.Draw(frame, raster, corners, corners, color);
        }
    }

    /// <summary>A point on the edge of the unit square, given by the share of the way around it from the top.</summary>
    Vector2 GetEdgePoint(float fraction)
    {
        (float sin, float cos) = MathF.SinCos(fraction * MathF.Tau);
        float distance = 0.5f / Math.Max(MathF.Abs(sin), MathF.Abs(cos));
        return new Vector2(0.5f + (FillReversed ? -sin : sin) * distance, 0.5f - cos * distance);
    }
}
