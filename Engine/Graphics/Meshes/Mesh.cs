using System.Numerics;

namespace Engine;

/// <summary>
/// A shape made of triangles. Its plain arrays can be read and changed; call <see cref="MarkChanged()"/> after a change, and the mesh is
/// uploaded when it is next drawn. Seen from outside, cross(b - a, c - a) of a triangle a b c points at the viewer.
/// </summary>
public sealed class Mesh
{
    /// <summary>Indices have 16 bits.</summary>
    public const int MaxVertices = 65535;

    readonly GpuMesh gpu = new();
    int vertexCount;
    int indexCount;

    public Mesh(string name = "") => Name = name;

    public Mesh(string name, Vertex[] vertices, ushort[] indices)
    {
        Name = name;
        Set(vertices, indices);
    }

    public string Name { get; }

    public Vertex[] Vertices { get; private set; } = [];

    /// <summary>Three for each triangle.</summary>
    public ushort[] Indices { get; private set; } = [];

    /// <summary>Which triangles take which material; empty if one material draws all.</summary>
    public MeshPart[] Parts { get; set; } = [];

    /// <summary>One for each vertex, or none at all.</summary>
    public VertexSkin[] Skin { get; set; } = [];

    /// <summary>For each bone, the transform from the mesh's space into the bone's space at rest.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];

    internal SkinBounds SkinBounds => field ??= new SkinBounds(this);

    public BlendShape[] Shapes { get; set; } = [];

    /// <summary>The same shape with far fewer triangles and the same bones, for shadows and distant views.</summary>
    public Mesh? Coarse { get; set; }

    /// <summary>How many of the vertices are in use: a mesh that changes each frame keeps its arrays.</summary>
    public int VertexCount => vertexCount;

    public int IndexCount => indexCount;

    /// <summary>A sphere around all vertices.</summary>
    public Sphere Bounds { get; private set; }

    internal int Version { get; private set; }

    internal GpuMesh Gpu => gpu;

    public void Set(Vertex[] vertices, ushort[] indices)
    {
        if (vertices.Length > MaxVertices) throw new ArgumentException($"Mesh '{Name}' has more than {MaxVertices} vertices.");
        (Vertices, Indices) = (vertices, indices);
        MarkChanged(vertices.Length, indices.Length);
    }

    public void MarkChanged() => MarkChanged(vertexCount, indexCount);

    /// <summary>Marks the arrays as changed, and sets how many of their entries are in use.</summary>
    public void MarkChanged(int vertices, int indices)
    {
        (vertexCount, indexCount) = (vertices, indices);
        Bounds = ComputeBounds();
        Version++;
    }

    Sphere ComputeBounds()
    {
        if (vertexCount == 0) return default;
        Vector3 low = Vertices[0].Position;
        Vector3 high = low;
        for (int i = 1; i < vertexCount; i++)
        {
            low = Vector3.Min(low, Vertices[i].Position);
            high = Vector3.Max(high, Vertices[i].Position);
        }
        return new Sphere((low + high) / 2f, Vector3.Distance(low, high) / 2f);
    }

    internal MeshPart GetPart(int material) =>
        Parts.Length == 0 ? new MeshPart(0, indexCount) : Parts[Math.Min(material, Parts.Length - 1)];
}
