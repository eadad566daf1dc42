using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Builds triangle meshes around skins.</summary>
static class ShapeMesher
{
    /// <param name="cell">The cell size of the grid that samples the skins.</param>
    /// <param name="mark">The skins' material mark for the shader.</param>
    /// <param name="each">Called for each vertex, in order.</param>
    public static Mesh Build(string name, IEnumerable<ShapeSkin> skins, float cell, byte mark, Action<ShapeSkin, Vector3>? each = null) =>
        CreateBuilder(skins, cell, mark, each).Build(name);

    /// <summary>The same without building the mesh, so that more can be added.</summary>
    public static MeshBuilder CreateBuilder(IEnumerable<ShapeSkin> skins, float cell, byte mark, Action<ShapeSkin, Vector3>? each = null)
    {
        var whole = new MeshBuilder();
        foreach (ShapeSkin skin in skins)
        {
            Vector3 low = skin.Solids.Select(solid => solid.Middle - new Vector3(solid.Reach)).Aggregate(Vector3.Min);
            Vector3 high = skin.Solids.Select(solid => solid.Middle + new Vector3(solid.Reach)).Aggregate(Vector3.Max);
            Vector3 rim = new(2f * cell);
            MeshBuilder net = new SurfaceNet(skin.Distance, low - rim, high + rim, cell)
                .Build((_, _) => skin.Color with { A = mark }, _ => Vector2.Zero);
            foreach (Vertex vertex in net.Vertices) each?.Invoke(skin, vertex.Position);
            whole.Add(net);
        }
        return whole;
    }
}
