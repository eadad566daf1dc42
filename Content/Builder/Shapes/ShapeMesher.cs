using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Lays a net of triangles over skins.</summary>
static class ShapeMesher
{
    /// <param name="cell">The size of the net's meshes.</param>
    /// <param name="mark">What the skins are made of, as the shader knows it.</param>
    /// <param name="each">Told of every vertex in its order.</param>
    public static Mesh Build(string name, IEnumerable<ShapeSkin> skins, float cell, byte mark, Action<ShapeSkin, Vector3>? each = null) =>
        Gather(skins, cell, mark, each).Build(name);

    /// <summary>For shapes to which more is added.</summary>
    public static MeshBuilder Gather(IEnumerable<ShapeSkin> skins, float cell, byte mark, Action<ShapeSkin, Vector3>? each = null)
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
