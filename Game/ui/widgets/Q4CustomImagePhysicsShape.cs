using System.Numerics;

namespace Plumefrolic;

/// <summary>An image that only catches touches where there is something to see, for round and ragged buttons.</summary>
public sealed class Q4CustomImagePhysicsShape : Image
{
    public override bool Catches(Vector2 point)
    {
        Area area = Rect.Bounds;
        return base.Catches(point)
            && Shown?.Covers(new Vector2((point.X - area.X) / area.Width, (area.Top - point.Y) / area.Height)) == true;
    }
}
