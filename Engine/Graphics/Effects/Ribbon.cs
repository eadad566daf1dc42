using System.Numerics;

namespace Engine;

/// <summary>A band along points, with its broad side towards the camera.</summary>
/// <param name="initialCapacity">The initial capacity in points, so that a visible band doesn't have to reallocate.</param>
sealed class Ribbon(int initialCapacity)
{
    Vertex[] vertices = [];
    ushort[] indices = [];

    public Mesh Mesh { get; } = new("Ribbon");

    /// <summary>The appearance of the band's ends. Everything is interpolated between them.</summary>
    public readonly record struct Look(float StartWidth, float EndWidth, Color StartColor, Color EndColor);

    public void Build(ReadOnlySpan<Vector3> points, in Look look, Vector3 eye)
    {
        Reserve(points.Length);
        float length = 0f;
        for (int i = 1; i < points.Length; i++) length += Vector3.Distance(points[i - 1], points[i]);
        float distance = 0f;
        Vector3 side = Vector3.UnitX;
        for (int i = 0; i < points.Length; i++)
        {
            if (i > 0) distance += Vector3.Distance(points[i - 1], points[i]);
            float fraction = length > 0f ? distance / length : 0f;
            Vector3 along = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            Vector3 across = Vector3.Cross(along, eye - points[i]);
            if (across.LengthSquared() > 1e-10f) side = Vector3.Normalize(across);
            Vector3 half = side * (Blending.Lerp(look.StartWidth, look.EndWidth, fraction) / 2f);
            Rgba color = Color.Lerp(look.StartColor, look.EndColor, fraction);
            vertices[i * 2] = new Vertex(points[i] - half, Vector3.UnitY, new Vector2(fraction, 0f), color);
            vertices[i * 2 + 1] = new Vertex(points[i] + half, Vector3.UnitY, new Vector2(fraction, 1f), color);
        }
        Mesh.MarkChanged(points.Length * 2, Math.Max(0, points.Length - 1) * 6);
    }

    void Reserve(int points)
    {
        if (points * 2 <= vertices.Length) return;
        points = Math.Max(initialCapacity, points * 3 / 2);
        vertices = new Vertex[points * 2];
        indices = new ushort[(points - 1) * 6];
        ReadOnlySpan<int> order = [0, 1, 3, 0, 3, 2];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 2 + order[i % 6]);
        Mesh.Set(vertices, indices);
    }
}
