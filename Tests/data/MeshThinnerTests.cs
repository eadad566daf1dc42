using System.Numerics;
using Engine;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

public sealed class MeshThinnerTests
{
    const float Tolerance = 0.002f;

    /// <summary>A sphere with a thin thorn.</summary>
    static float GetSurfaceDistance(Vector3 point)
    {
        float heightOnThorn = Math.Clamp(point.Y, 0f, 0.2f);
        float thornDistance = Vector3.Distance(point, new Vector3(0f, heightOnThorn, 0f)) - (0.2f - heightOnThorn) * 0.1f - 0.004f;
        return MathF.Min(point.Length() - 0.1f, thornDistance);
    }

    [Fact]
    public void A_simplified_mesh_keeps_its_shape_and_has_no_holes()
    {
        Mesh original = new SurfaceNet(GetSurfaceDistance, new Vector3(-0.12f), new Vector3(0.12f, 0.22f, 0.12f), 0.006f)
            .Build((_, _) => Rgba.White, _ => Vector2.Zero).Build();
        Mesh simplified = MeshThinner.Thin(original, Tolerance, point => point.X > 0.05f);

        Assert.InRange(simplified.IndexCount, 1, original.IndexCount / 2);
        Assert.Equal(original.Vertices.Where(corner => corner.Position.X > 0.05f),
            simplified.Vertices.Where(corner => corner.Position.X > 0.05f));
        Assert.Equal(original.Vertices.Max(corner => corner.Position.Y), simplified.Vertices.Max(corner => corner.Position.Y), Tolerance);
        Assert.Equal(1f, Volume(simplified) / Volume(original), 0.03f);
        (int, int)[] edges = [.. simplified.Indices.Chunk(3)
            .SelectMany(t => new (int, int)[] { (t[0], t[1]), (t[1], t[2]), (t[2], t[0]) })];
        Assert.Empty(edges.Except(edges.Select(edge => (edge.Item2, edge.Item1))));
    }

    static float Volume(Mesh mesh) => mesh.Indices.Select(index => mesh.Vertices[index].Position).Chunk(3)
        .Sum(corners => Vector3.Dot(corners[0], Vector3.Cross(corners[1], corners[2]))) / 6f;
}
