using System.Numerics;

namespace Plumefrolic;

/// <summary>Keeps a part of the screen above a point of the world.</summary>
static class WorldMarker
{
    /// <summary>Units between a marker and the edge of the screen.</summary>
    const float Margin = 12f;

    /// <summary>Units between a marker and what it gives way to.</summary>
    const float Gap = 6f;

    /// <returns>False if the point lies behind the eye.</returns>
    public static bool Place(UIRect marker, Vector3 point, Vector2 beside)
    {
        if (!PlaceFreely(marker, point, beside)) return false;
        KeepInside(marker, new Area(-marker.Size.X / 2f, -marker.Size.Y / 2f, marker.Size.X, marker.Size.Y));
        return true;
    }

    /// <summary>How far the middles of two parts of the screen lie apart that don't touch.</summary>
    public static Vector2 LeastApart(UIRect marker, UIRect other) => (marker.Size + other.Size) / 2f + new Vector2(Gap);

    public static bool Meets(UIRect marker, UIRect other)
    {
        Vector2 apart = Vector2.Abs(marker.AnchoredPosition - other.AnchoredPosition), least = LeastApart(marker, other);
        return apart.X < least.X && apart.Y < least.Y;
    }

    /// <param name="seen">What there is to see around the marker's own place. All of it stays on the screen.</param>
    public static void KeepInside(UIRect marker, Area seen)
    {
        Vector2 edge = UIManager.Instance!.MainCanvasTransform.Size / 2f - new Vector2(Margin);
        marker.AnchoredPosition = Vector2.Clamp(marker.AnchoredPosition, -edge - seen.Min, edge - seen.Min - seen.Size);
    }

    /// <summary>The marker leaves the screen with its point.</summary>
    public static bool PlaceFreely(UIRect marker, Vector3 point, Vector2 beside)
    {
        if (Eye.MainCamera is not { } eye || UIManager.Instance is not { } manager) return false;
        Vector3 place = manager.GetUIScreenPoint3D(point, null, eye);
        if (place.Z <= 0f) return false;
        marker.AnchoredPosition = new Vector2(place.X, place.Y) + beside;
        return true;
    }

    /// <summary>What a small round thing takes of the screen; null if it lies behind the eye.</summary>
    public static Area? Around(Vector3 middle, float radius)
    {
        if (Eye.MainCamera is not { } eye || UIManager.Instance is not { } manager) return null;
        Vector3 place = manager.GetUIScreenPoint3D(middle, null, eye);
        if (place.Z <= 0f) return null;
        float half = manager.GetUIScreenPoint3D(middle + eye.Transform.Up * radius, null, eye).Y - place.Y;
        return new Area(place.X - half, place.Y - half, 2f * half, 2f * half);
    }
}
