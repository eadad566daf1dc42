using System.Numerics;

namespace Plumefrolic;

/// <summary>A picture that is larger than its window. The wheel zooms in on the pointer's position.</summary>
public sealed class UIScrollRectMap : ScrollView
{
    const float ZoomPerWheelStep = 1.15f;

    /// <summary>The largest scale of the picture, relative to its size in the template.</summary>
    public float m_Nearest = 2f;

    Vector2 originalSize;

    protected override void OnCreated()
    {
        base.OnCreated();
        (Horizontal, Vertical) = (true, true);
        originalSize = Content.Size;
    }

    public override void OnScroll(PointerEvent pointer)
    {
        Vector2 point = pointer.GetPositionIn(Rect) - new Vector2(Rect.Bounds.X, Rect.Bounds.Top);
        Zoom(MathF.Pow(ZoomPerWheelStep, pointer.Scroll), point with { Y = -point.Y });
    }

    /// <param name="point">The point that keeps its position, relative to the window's upper left corner.</param>
    public void Zoom(float factor, Vector2 point)
    {
        float minScale = Math.Max(Rect.Size.X / originalSize.X, Rect.Size.Y / originalSize.Y);
        float oldScale = Content.Size.X / originalSize.X, newScale = Math.Clamp(oldScale * factor, minScale, Math.Max(minScale, m_Nearest));
        Vector2 offset = (Offset + point) * (newScale / oldScale) - point;
        Content.Resize(originalSize * newScale);
        Speed = Vector2.Zero;
        Offset = Vector2.Clamp(offset, Vector2.Zero, Range);
    }
}
