using System.Numerics;

namespace Plumefrolic;

/// <summary>Limits the touch area of a control to a box.</summary>
public sealed class UIRaycastFilter : Component, ITouchFilter
{
    public UIRect collider2D;

    public bool AcceptsTouch(Vector2 point)
    {
        Vector3 localPoint = collider2D.ToLocalPoint(Rect.ToWorldPoint(new Vector3(point, 0f)));
        return collider2D.Bounds.Contains(new Vector2(localPoint.X, localPoint.Y));
    }
}
