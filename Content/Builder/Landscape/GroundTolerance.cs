using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>The largest invisible errors between the vertices of the ground's mesh.</summary>
/// <param name="Height">Metres.</param>
/// <param name="Lean">The error of the unit normal.</param>
/// <param name="Color">Out of 255.</param>
readonly record struct GroundTolerance(float Height, float Lean, float Color)
{
    /// <summary>How far a mower's stripe may be off, in metres.</summary>
    const float Stripes = 0.05f;

    /// <param name="width">The width of the smallest triangles. Meshes with wide ones are only seen from afar.</param>
    /// <param name="isNear">Whether balls can lie on it.</param>
    public static GroundTolerance ForWidth(float width, bool isNear) =>
        new(isNear ? 0.02f : 0.015f * width, MathF.Min(0.01f + 0.005f * width, 0.05f), MathF.Min(4f + width, 12f));

    /// <summary>The visible error if a vertex halfway between two others is left out; more than 1 is too much.</summary>
    public float MeasureError(in Vertex skipped, in Vertex a, in Vertex b, bool isMown)
    {
        float height = MathF.Abs(skipped.Position.Y - (a.Position.Y + b.Position.Y) / 2f) / Height;
        float lean = (skipped.Normal - (a.Normal + b.Normal) / 2f).Length() / Lean;
        float color = (GetColor(skipped) - (GetColor(a) + GetColor(b)) / 2f).Length() / Color;
        float stripes = isMown ? (skipped.Uv - (a.Uv + b.Uv) / 2f).Length() / Stripes : 0f;
        return MathF.Max(MathF.Max(height, lean), MathF.Max(color, stripes));
    }

    /// <summary>Whether leaving out a vertex halfway between two others would let land cover water there, or water cover land.</summary>
    public static bool MovesShore(in Vertex skipped, in Vertex a, in Vertex b)
    {
        const float MaxInvisibleShift = 0.1f;
        float newHeight = (a.Position.Y + b.Position.Y) / 2f;
        return skipped.Position.Y < 0f != newHeight < 0f && MathF.Abs(skipped.Position.Y - newHeight) > MaxInvisibleShift;
    }

    static Vector3 GetColor(in Vertex vertex) => new(vertex.Color.R, vertex.Color.G, vertex.Color.B);
}
