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
    public static bool Place(UIRect marker, Vector3 point, Vector2 beside)
    {
        if (!PlaceFreely(marker, point, beside)) return false;
        KeepInside(marker, new Area(-marker.Size.X / 2f, -marker.Size.Y / 2f, marker.Size.X, marker.Size.Y));
        return true;
    }

    /// <summary>The distance between the centres of two parts at which they don't touch.</summary>
    public static Vector2 GetMinDistance(UIRect marker, UIRect other) => (marker.Size + other.Size) / 2f + new Vector2(Gap);

    public static bool Meets(UIRect marker, UIRect other)
    {
        Vector2 apart = Vector2.Abs(marker.AnchoredPosition - other.AnchoredPosition), min = GetMinDistance(marker, other);
        return apart.X < min.X && apart.Y < min.Y;
    }

    /// <param name="seen">The visible area around the marker's position, which is kept on the screen.</param>
    public static void KeepInside(UIRect marker, Area seen)
    {
        Vector2 edge = UIManager.Instance!.MainCanvasTransform.Size / 2f - new Vector2(Margin);
        marker.AnchoredPosition = Vector2.Clamp(marker.AnchoredPosition, -edge - seen.Min, edge - seen.Min - seen.Size);
    }

    /// <summary>Places a marker that leaves the screen together with its point.</summary>
    public static bool PlaceFreely(UIRect marker, Vector3 point, Vector2 beside)
    {
        if (Eye.MainCamera is not { } eye || UIManager.Instance is not { } manager) return false;
        Vector3 place = manager.GetUIScreenPoint3D(point, null, eye);
        if (place.Z <= 0f) return false;
        marker.AnchoredPosition = new Vector2(place.X, place.Y) + beside;
        return true;
    }

    /// <summary>The area that a small round object covers on the screen; null if it is behind the camera.</summary>
    public static Area? Around(Vector3 center, float radius)
    {
        if (Eye.MainCamera is not { } eye || UIManager.Instance is not { } manager) return null;
        Vector3 place = manager.GetUIScreenPoint3D(center, null, eye);
        if (place.Z <= 0f) return null;
        float half = manager.GetUIScreenPoint3D(center + eye.Transform.Up * radius, null, eye).Y - place.Y;
        return new Area(place.X - half, place.Y - half, 2f * half, 2f * half);
    }
}
