using System.Numerics;

namespace Plumefrolic;

/// <summary>Lines that lie flat on the ground.</summary>
static class GroundLine
{
    /// <summary>
    /// The width that a line needs to look as thick as if it faced the camera. A line across the view is seen almost edge-on, and would
    /// otherwise break up into dashes.
    /// </summary>
    /// <param name="across">The horizontal direction of its width.</param>
    /// <param name="fraction">Its thickness as a fraction of its distance.</param>
    public static float GetWidth(Vector3 cameraPosition, Vector3 point, Vector3 across, float fraction)
    {
        Vector3 view = point - cameraPosition;
        float distance = view.Length();
        float edgeOn = Vector3.Dot(across, view) / distance;
        return distance * fraction / MathF.Sqrt(MathF.Max(1f - edgeOn * edgeOn, 0f));
    }
}
