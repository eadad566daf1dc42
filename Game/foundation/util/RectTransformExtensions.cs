/*
 * Turns a wanted corner position into a position of the pivot, which is what the rectangle stores.
 * The corner methods pass their corner as a fraction of the size, from (0, 0) at the left bottom
 * to (1, 1) at the right top. Set the size and pivot first, since the result depends on both.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>Places UI rectangles by one of their corners, relative to the parent's pivot.</summary>
public static class RectTransformExtensions
{
    public static void SetPivotAndAnchors(this UIRect rect, Vector2 point) => rect.Pivot = rect.AnchorMin = rect.AnchorMax = point;

    public static void SetWidth(this UIRect rect, float width) => rect.Resize(width, rect.Size.Y);

    public static void SetHeight(this UIRect rect, float height) => rect.Resize(rect.Size.X, height);

    /// <summary>
    /// Keeps the depth, so only x and y change.
    /// </summary>
    public static void SetPositionOfPivot(this UIRect rect, Vector2 position) =>
        rect.LocalPosition = new Vector3(position, rect.LocalPosition.Z);

    public static void SetLeftBottomPosition(this UIRect rect, Vector2 position) => rect.SetCorner(position, Vector2.Zero);

    public static void SetLeftTopPosition(this UIRect rect, Vector2 position) => rect.SetCorner(position, Vector2.UnitY);

    public static void SetRightBottomPosition(this UIRect rect, Vector2 position) => rect.SetCorner(position, Vector2.UnitX);

    public static void SetRightTopPosition(this UIRect rect, Vector2 position) => rect.SetCorner(position, Vector2.One);

    /// <summary>
    /// With pivot (0.5, 0.5), size (100, 40), left top corner (0, 1) and position (10, 20), the
    /// offset is (50, -20) and the pivot goes to (60, 0).
    /// </summary>
    static void SetCorner(this UIRect rect, Vector2 position, Vector2 corner) =>
        rect.SetPositionOfPivot(position + (rect.Pivot - corner) * rect.Size);

    /// <summary>The rectangle in world space, including all scaling.</summary>
    public static Area GetWorldRect(this UIRect rect)
    {
        Vector3 min = rect.ToWorldPoint(new Vector3(rect.Bounds.Min, 0f));
        // The difference of two opposite corners; under rotation this is the diagonal's extent
        // along x and y, not the side lengths.
        Vector3 size = rect.ToWorldPoint(new Vector3(rect.Bounds.Right, rect.Bounds.Top, 0f)) - min;
        return new Area(min.X, min.Y, size.X, size.Y);
    }
}
