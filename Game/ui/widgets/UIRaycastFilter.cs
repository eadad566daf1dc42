using System.Numerics;

namespace Plumefrolic;

/// <summary>Limits the touch area of a control to a box.</summary>
public sealed class UIRaycastFilter : Component, ITouchFilter
{
    public UIRect collider2D;

    public bool Takes(Vector2 point)
    {
        Vector3 place = collider2D.ToLocalPoint(Rect.Point(new Vector3(point, 0f)));
        return collider2D.Bounds.Contains(new Vector2(place.X, place.Y));
    }
}
