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
        var whole = new MeshBuilder();
        foreach (ShapeSkin skin in skins)
        {
            Vector3 low = skin.Solids.Select(solid => solid.Center - new Vector3(solid.Radius)).Aggregate(Vector3.Min);
            Vector3 high = skin.Solids.Select(solid => solid.Center + new Vector3(solid.Radius)).Aggregate(Vector3.Max);
            Vector3 rim = new(2f * cellSize);
            MeshBuilder net = new SurfaceNet(skin.Distance, low - rim, high + rim, cellSize)
                .Build((_, _) => skin.Color with { A = materialMark }, _ => Vector2.Zero);
            foreach (Vertex vertex in net.Vertices) visitVertex?.Invoke(skin, vertex.Position);
            whole.Add(net);
        }
        return whole;
    }
}
