using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Distances to simple solids, negative inside, and soft ways to join them. Crowns and other round shapes are built of these.
/// </summary>
static class Distance
{
    public static float Ellipsoid(Vector3 point, Vector3 center, Vector3 radii)
    {
        Vector3 offset = point - center;
        float inUnits = (offset / radii).Length();
        float slope = (offset / (radii * radii)).Length();
        return slope < 1e-6f ? -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z)) : inUnits * (inUnits - 1f) / slope;
    }

    /// <summary>The union of two solids, with a fillet of the given width where they meet.</summary>
    public static float Join(float a, float b, float width)
    {
        float overlap = MathF.Max(width - MathF.Abs(a - b), 0f) / width;
        return MathF.Min(a, b) - overlap * overlap * width / 4f;
    }
}
