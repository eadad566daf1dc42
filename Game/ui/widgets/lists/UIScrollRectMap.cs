using System.Numerics;

namespace Plumefrolic;

/// <summary>A picture that is larger than its window. The wheel zooms in on the pointer's position.</summary>
public sealed class UIScrollRectMap : ScrollView
{
    const float ZoomPerWheelStep = 1.15f;

    /// <summary>The largest scale of the picture, relative to its size in the template.</summary>
    public float m_Nearest = 2f;

    Vector2 drawn;

    protected override void OnCreated()
    {
        base.OnCreated();
        (Horizontal, Vertical) = (true, true);
        drawn = Content.Size;
    }

    public override void OnScroll(PointerEvent pointer)
    {
        Vector2 point = pointer.In(Rect) - new Vector2(Rect.Bounds.X, Rect.Bounds.Top);
        Zoom(MathF.Pow(ZoomPerWheelStep, pointer.Scroll), point with { Y = -point.Y });
    }

    /// <param name="point">The point that keeps its position, relative to the window's upper left corner.</param>
    public void Zoom(float factor, Vector2 point)
    {
        float smallest = Math.Max(Rect.Size.X / drawn.X, Rect.Size.Y / drawn.Y);
        float before = Content.Size.X / drawn.X, after = Math.Clamp(before * factor, smallest, Math.Max(smallest, m_Nearest));
        Vector2 offset = (Offset + point) * (after / before) - point;
        Content.Resize(drawn * after);
        Speed = Vector2.Zero;
        Offset = Vector2.Clamp(offset, Vector2.Zero, Range);
    }
}
