using System.Numerics;

namespace Plumefrolic;

/// <summary>An image that only handles touches where it is visible, for round and irregular buttons.</summary>
public sealed class Q4CustomImagePhysicsShape : Image
{
    public override bool CatchesTouch(Vector2 point)
    {
        Area area = Rect.Bounds;
        return base.CatchesTouch(point)
            && VisibleSprite?.Covers(new Vector2((point.X - area.X) / area.Width, (area.Top - point.Y) / area.Height)) == true;
    }
}
