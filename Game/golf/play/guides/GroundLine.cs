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
    /// <param name="share">Its thickness as a share of its distance.</param>
    public static float WidthFrom(Vector3 eye, Vector3 place, Vector3 across, float share)
    {
        Vector3 view = place - eye;
        float distance = view.Length();
        float edgeOn = Vector3.Dot(across, view) / distance;
        return distance * share / MathF.Sqrt(MathF.Max(1f - edgeOn * edgeOn, 0f));
    }
}
