using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>What may be wrong between the corners of the ground's triangles without being seen.</summary>
/// <param name="Height">Metres.</param>
/// <param name="Lean">Of the upright, which is 1 long.</param>
/// <param name="Color">Of 255.</param>
readonly record struct GroundEvenness(float Height, float Lean, float Color)
{
    /// <summary>Metres by which a mower's stripe may lie beside its place.</summary>
    const float Stripes = 0.05f;

    /// <param name="width">Of the smallest triangles: nets with wide ones are seen from afar only.</param>
    /// <param name="isNear">Balls lie on it.</param>
    public static GroundEvenness Of(float width, bool isNear) =>
        new(isNear ? 0.02f : 0.015f * width, MathF.Min(0.01f + 0.005f * width, 0.05f), MathF.Min(4f + width, 12f));

    /// <summary>What is seen if a vertex is left out halfway between two others: more than 1 is too much.</summary>
    public float FaultOf(in Vertex left, in Vertex a, in Vertex b, bool isMown)
    {
        float height = MathF.Abs(left.Position.Y - (a.Position.Y + b.Position.Y) / 2f) / Height;
        float lean = (left.Normal - (a.Normal + b.Normal) / 2f).Length() / Lean;
        float color = (ColorOf(left) - (ColorOf(a) + ColorOf(b)) / 2f).Length() / Color;
        float stripes = isMown ? (left.Uv - (a.Uv + b.Uv) / 2f).Length() / Stripes : 0f;
        return MathF.Max(MathF.Max(height, lean), MathF.Max(color, stripes));
    }

    /// <summary>Whether land would cover water there, or water land, if a vertex were left out halfway between two others.</summary>
    public static bool MovesShore(in Vertex left, in Vertex a, in Vertex b)
    {
        const float Unseen = 0.1f;
        float instead = (a.Position.Y + b.Position.Y) / 2f;
        return left.Position.Y < 0f != instead < 0f && MathF.Abs(left.Position.Y - instead) > Unseen;
    }

    static Vector3 ColorOf(in Vertex vertex) => new(vertex.Color.R, vertex.Color.G, vertex.Color.B);
}
