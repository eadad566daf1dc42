using System.Numerics;

namespace Plumefrolic;

/// <summary>Keeps a part of the screen above a point of the world.</summary>
static class WorldMarker
{
    /// <returns>False if the point lies behind the eye.</returns>
    public static bool Place(UIRect marker, Vector3 point, float above)
    {
        if (CameraManager.Instance is not { } eye) return false;
        Vector3 pixel = eye.MainCamera.ScreenPoint(point);
        if (pixel.Z <= 0f) return false;
        marker.AnchoredPosition = new Vector2(pixel.X - Screen.Width / 2f, Screen.Height / 2f - pixel.Y) / UISpace.Scale + new Vector2(0f, above);
        return true;
    }
}
