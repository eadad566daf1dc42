using System.Numerics;

namespace Engine;

/// <summary>Cuts off what lies below this object but outside its rectangle, or outside the shape of the leaf on it.</summary>
public sealed class UIMask : Component
{
    /// <summary>Also cuts along the leaf's round corners, which costs the graphics card a little more.</summary>
    public bool Shaped { get; set; }

    /// <summary>Room around the rectangle that still shows: for shadows and badges.</summary>
    public float Margin { get; set; }

    public bool Contains(Vector2 point)
    {
        Area area = Rect.Bounds;
        return point.X >= area.X - Margin && point.Y >= area.Y - Margin && point.X < area.Right + Margin && point.Y < area.Top + Margin;
    }

    internal UIClip Apply(UIPainter painter, in UIClip clip)
    {
        if (Shaped && Object.Get<Leaf>() is { } leaf)
        {
            PixelFrame frame = leaf.GetMask(painter, out Raster? raster);
            if (raster is not null) return clip.WithMask(raster, frame);
        }
        Area area = Rect.Bounds;
        Vector2 a = Vector2.Transform(new Vector2(area.X - Margin, area.Y - Margin), painter.ToPixels);
        Vector2 b = Vector2.Transform(new Vector2(area.Right + Margin, area.Top + Margin), painter.ToPixels);
        return clip.LimitTo(Vector2.Min(a, b), Vector2.Max(a, b));
    }
}
