using System.Numerics;

namespace Engine;

/// <summary>Something to see on a UI rectangle. Several can share one: they are drawn in the order of the components.</summary>
public abstract class Graphic : Component
{
    /// <summary>How many frames a new scale must last before pictures are drawn at it.</summary>
    const int MinStableFrames = 4;

    float canvasScale;
    float shownScale;
    float lastScale;
    int stableFrames;

    public Color Color { get; set; } = Color.White;

    /// <summary>A colour that states such as "pressed" multiply with the graphic's own colour.</summary>
    [RuntimeOnly] public Color Tint { get; set; } = Color.White;

    /// <summary>Keeps the colour when the element is disabled, because the graphic explains the reason.</summary>
    public bool KeepsColorWhenDisabled { get; set; }

    /// <summary>Whether touches stop here instead of going through to what lies behind.</summary>
    public bool HitTarget { get; set; }

    /// <summary>Whether the graphic catches a touch at this point, in the rectangle's own units.</summary>
    public virtual bool CatchesTouch(Vector2 point) => Rect.Bounds.Contains(point);

    internal abstract void Draw(UIPainter painter);

    /// <summary>The current colour of text and single-colour icons.</summary>
    private protected Color GetInkColor(UIPainter painter) =>
        painter.DisabledTextColor is { } disabledColor && !KeepsColorWhenDisabled
            ? disabledColor with { A = disabledColor.A * Color.A * Tint.A } : Color * Tint;

    private protected PixelFrame GetPixelFrame(UIPainter painter) => GetPixelFrame(painter, Rect.Bounds);

    /// <summary>
    /// Finds the pixels that a rectangle covers. Edges lie on whole pixels unless the rectangle is rotated or in motion. Pictures then keep
    /// the size at which they were drawn, because drawing them again in each frame would be slow and would flicker.
    /// </summary>
    private protected PixelFrame GetPixelFrame(UIPainter painter, in Area area)
    {
        Matrix3x2 toPixels = painter.ToPixels;
        var (right, down) = (new Vector2(toPixels.M11, toPixels.M12), -new Vector2(toPixels.M21, toPixels.M22));
        float scale = StabilizeScale(MathF.Sqrt(MathF.Abs(right.X * down.Y - right.Y * down.X)));
        Vector2 corner = Vector2.Transform(new Vector2(area.X, area.Top), toPixels);
        corner.Y += painter.PressDepth * UISpace.Scale;

        bool isUpright = MathF.Abs(right.Y) < 1e-4f && MathF.Abs(down.X) < 1e-4f;
        if (isUpright && MathF.Abs(right.X - scale) < 1e-3f * scale && MathF.Abs(down.Y - scale) < 1e-3f * scale)
        {
            Vector2 far = corner + new Vector2(area.Width, area.Height) * scale;
            corner = Snap(corner);
            Vector2 size = Snap(far) - corner;
            return new PixelFrame(corner, Vector2.UnitX, Vector2.UnitY, size.X, size.Y, scale);
        }
        return new PixelFrame(corner, right / scale, down / scale, area.Width * scale, area.Height * scale, scale);
    }

    /// <summary>
    /// Always rounds halves in the same direction, so that a size in whole pixels doesn't change with the rectangle's position.
    /// </summary>
    static Vector2 Snap(Vector2 pixel) => new(MathF.Floor(pixel.X + 0.5f), MathF.Floor(pixel.Y + 0.5f));

    float StabilizeScale(float scale)
    {
        float usualScale = UISpace.Scale;
        if (canvasScale != usualScale || scale <= 0f)
        {
            canvasScale = usualScale;
            shownScale = scale <= 0f || scale > usualScale * 0.7f && scale < usualScale * 1.4f ? usualScale : Math.Max(scale, 0.01f);
        }
        else if (MathF.Abs(scale - lastScale) > 1e-4f * scale)
        {
            stableFrames = 0;
            // prevents a blurred picture while an element grows from nothing
            if (scale > shownScale * 1.4f) shownScale = Math.Max(shownScale, usualScale);
        }
        else if (scale != shownScale && ++stableFrames >= MinStableFrames)
        {
            shownScale = scale;
        }
        lastScale = scale;
        return shownScale;
    }
}
