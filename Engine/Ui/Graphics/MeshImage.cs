using System.Numerics;

namespace Engine;

/// <summary>
/// Draws a mesh flat over its rectangle, as seen from above. A picture that repeats its pattern can be moved across it. Like all small
/// pictures it lies in the shared atlas, so that a moving one costs no draw call.
/// </summary>
public class MeshImage : Graphic
{
    [Optional] public Mesh? Mesh { get; set; }

    [Optional] public Sprite? Picture { get; set; }

    /// <summary>
    /// How many times the picture repeats its pattern, across and down. A moving picture needs one more than the mesh shows. The vertices'
    /// texture coordinates are in patterns.
    /// </summary>
    public Vector2 Patterns { get; set; } = Vector2.One;

    /// <summary>The offset of the texture coordinates. Whole numbers make no difference.</summary>
    public Vector2 Offset { get; set => field = new Vector2(value.X - MathF.Floor(value.X), value.Y - MathF.Floor(value.Y)); }

    internal override void Draw(UIPainter painter)
    {
        if (Mesh is not { Indices.Length: > 0 } mesh || Picture is not { } picture) return;
        PixelFrame frame = GetPixelFrame(painter);
        if (Image.GetRaster(picture, picture.Size.Y * frame.Scale) is not { } raster) return;
        (Vector2 min, Vector2 max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly Vertex corner in mesh.Vertices.AsSpan())
            (min, max) = (Vector2.Min(min, FromAbove(corner)), Vector2.Max(max, FromAbove(corner)));
        Rgba color = painter.PackColor(Color * Tint);
        Span<Vector2> framePoints = stackalloc Vector2[4], picturePoints = stackalloc Vector2[4];
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            for (int corner = 0; corner < 4; corner++)
            {
                ref readonly Vertex vertex = ref mesh.Vertices[mesh.Indices[i + Math.Min(corner, 2)]];
                Vector2 fraction = (FromAbove(vertex) - min) / (max - min);
                (framePoints[corner], picturePoints[corner]) = (fraction with { Y = 1f - fraction.Y }, (vertex.Uv + Offset) / Patterns);
            }
            painter.Draw(frame, raster, framePoints, picturePoints, color);
        }
    }

    static Vector2 FromAbove(in Vertex vertex) => new(vertex.Position.X, vertex.Position.Z);
}
