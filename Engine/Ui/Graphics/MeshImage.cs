using System.Numerics;

namespace Engine;

/// <summary>Draws a mesh flat over its rectangle, as seen from above. Its texture can be moved across it.</summary>
public class MeshImage : Graphic
{
    [Optional] public Mesh? Mesh { get; set; }

    [Optional] public Texture? Texture { get; set; }

    /// <summary>Added to where each corner lies on the texture.</summary>
    public Vector2 Offset { get; set; }

    internal override void Draw(UIPainter painter)
    {
        if (Mesh is not { Indices.Length: > 0 } mesh || Texture is not { } texture) return;
        PixelFrame frame = Frame(painter);
        (Vector2 min, Vector2 max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly Vertex corner in mesh.Vertices.AsSpan())
            (min, max) = (Vector2.Min(min, Flat(corner)), Vector2.Max(max, Flat(corner)));
        Rgba color = painter.Pack(Color * Tint);
        Span<Vector2> shares = stackalloc Vector2[4], uvs = stackalloc Vector2[4];
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            for (int corner = 0; corner < 4; corner++)
            {
                ref readonly Vertex vertex = ref mesh.Vertices[mesh.Indices[i + Math.Min(corner, 2)]];
                Vector2 share = (Flat(vertex) - min) / (max - min);
                (shares[corner], uvs[corner]) = (share with { Y = 1f - share.Y }, vertex.Uv + Offset);
            }
            painter.Draw(frame, texture.Id, shares, uvs, color);
        }
    }

    static Vector2 Flat(in Vertex vertex) => new(vertex.Position.X, vertex.Position.Z);
}
