using System.Numerics;

namespace Plumefrolic;

/// <summary>Keeps a part of the screen above a point of the world.</summary>
static class WorldMarker
{
    /// <summary>Units between a marker and the edge of the screen.</summary>
    const float Margin = 12f;

    const float LeastHeight = 0.05f;

    static readonly Color Higher = Color.Parse("#8CF0C9");
    static readonly Color Lower = Color.Parse("#FF8A6B");

    /// <summary>How much higher or lower than the ball a place lies; nothing where it is about level.</summary>
    public static void ShowHeight(SceneObject group, Image arrow, Q4IngameImageText number, float height)
    {
        group.Active = MathF.Abs(height) >= LeastHeight;
        if (!group.Active) return;
        number.SetFloat(MathF.Abs(height));
        arrow.Color = height > 0f ? Higher : Lower;
        arrow.Transform.LocalScale = new Vector3(1f, height > 0f ? 1f : -1f, 1f);
    }

    /// <returns>False if the point lies behind the eye.</returns>
    public static bool Place(UIRect marker, Vector3 point, float above)
    {
        if (CameraManager.Instance.MainCamera is not { } eye || UIManager.Instance is not { } manager) return false;
        Vector3 place = manager.GetUIScreenPoint3D(point, null, eye);
        if (place.Z <= 0f) return false;
        Vector2 room = (manager.MainCanvasTransform.Size - marker.Size) / 2f - new Vector2(Margin);
        marker.AnchoredPosition = Vector2.Clamp(new Vector2(place.X, place.Y + above), -room, room);
        return true;
    }
}
