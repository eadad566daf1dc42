using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Builds triangle meshes around skins.</summary>
static class ShapeMesher
{
    /// <param name="cellSize">The cell size of the grid that samples the skins.</param>
    /// <param name="materialMark">The skins' material mark for the shader.</param>
    /// <param name="visitVertex">Called for each vertex, in order.</param>
    public static Mesh Build(string name, IEnumerable<ShapeSkin> skins, float cellSize, byte materialMark,
        Action<ShapeSkin, Vector3>? visitVertex = null) =>
        CreateBuilder(skins, cellSize, materialMark, visitVertex).Build(name);

    /// <summary>The same without building the mesh, so that more can be added.</summary>
    public static MeshBuilder CreateBuilder(IEnumerable<ShapeSkin> skins, float cellSize, byte materialMark,
        Action<ShapeSkin, Vector3>? visitVertex = null)
    {
        var builder = new MeshBuilder();
        foreach (ShapeSkin skin in skins)
        {
            Vector3 min = skin.Solids.Select(solid => solid.Center - new Vector3(solid.Radius)).Aggregate(Vector3.Min);
            Vector3 max = skin.Solids.Select(solid => solid.Center + new Vector3(solid.Radius)).Aggregate(Vector3.Max);
            Vector3 margin = new(2f * cellSize);
            MeshBuilder surface = new SurfaceNet(skin.Distance, min - margin, max + margin, cellSize)
                .Build((_, _) => skin.Color with { A = materialMark }, _ => Vector2.Zero);
            foreach (Vertex vertex in surface.Vertices) visitVertex?.Invoke(skin, vertex.Position);
            builder.Add(surface);
        }
        return builder;
    }
}
