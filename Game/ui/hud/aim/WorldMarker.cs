using System.Numerics;

namespace Plumefrolic;

/// <summary>Places a part of the HUD above a point in the world.</summary>
static class WorldMarker
{
    /// <summary>The distance in units between a marker and the edge of the screen.</summary>
    const float Margin = 12f;

    /// <summary>The distance in units between a marker and a part that it avoids.</summary>
    const float Gap = 6f;

    /// <returns>False if the point is behind the camera.</returns>
    public static bool Place(UIRect marker, Vector3 point, Vector2 offset)
    {
        if (!PlaceFreely(marker, point, offset)) return false;
        KeepInside(marker, new Area(-marker.Size.X / 2f, -marker.Size.Y / 2f, marker.Size.X, marker.Size.Y));
        return true;
    }

    /// <summary>The distance between the centres of two parts at which they don't touch.</summary>
    public static Vector2 GetMinDistance(UIRect marker, UIRect other) => (marker.Size + other.Size) / 2f + new Vector2(Gap);

    public static bool Overlaps(UIRect marker, UIRect other)
    {
        Vector2 distance = Vector2.Abs(marker.AnchoredPosition - other.AnchoredPosition), minDistance = GetMinDistance(marker, other);
        return distance.X < minDistance.X && distance.Y < minDistance.Y;
    }

    /// <param name="visibleArea">The visible area around the marker's position, which is kept on the screen.</param>
    public static void KeepInside(UIRect marker, Area visibleArea)
    {
        Vector2 maxPosition = UIManager.Instance!.MainCanvasTransform.Size / 2f - new Vector2(Margin);
        marker.AnchoredPosition = Vector2.Clamp(marker.AnchoredPosition, -maxPosition - visibleArea.Min,
            maxPosition - visibleArea.Min - visibleArea.Size);
    }

    /// <summary>Places a marker that leaves the screen together with its point.</summary>
    public static bool PlaceFreely(UIRect marker, Vector3 point, Vector2 offset)
    {
        if (RoundCamera.MainCamera is not { } camera || UIManager.Instance is not { } manager) return false;
        Vector3 screenPoint = manager.GetUIScreenPoint3D(point, null, camera);
        if (screenPoint.Z <= 0f) return false;
        marker.AnchoredPosition = new Vector2(screenPoint.X, screenPoint.Y) + offset;
        return true;
    }

    /// <summary>The area that a small round object covers on the screen; null if it is behind the camera.</summary>
    public static Area? GetScreenArea(Vector3 center, float radius)
    {
        if (RoundCamera.MainCamera is not { } camera || UIManager.Instance is not { } manager) return null;
        Vector3 screenPoint = manager.GetUIScreenPoint3D(center, null, camera);
        if (screenPoint.Z <= 0f) return null;
        float radiusOnScreen = manager.GetUIScreenPoint3D(center + camera.Transform.Up * radius, null, camera).Y - screenPoint.Y;
        return new Area(screenPoint.X - radiusOnScreen, screenPoint.Y - radiusOnScreen, 2f * radiusOnScreen, 2f * radiusOnScreen);
    }
}
