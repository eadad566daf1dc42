using Raylib_cs;

namespace Engine;

/// <summary>The graphics card's copy of a mesh. It is updated when the mesh's version changes.</summary>
sealed unsafe class GpuMesh
{
    int generation;
    int version = -1;
    int vertexCapacity;
    int indexCapacity;
    uint vertexArray;
    uint vertices;
    uint indices;
    uint skin;

    ~GpuMesh() => FreeBuffers();

    /// <summary>Selects the mesh for the next draw call, after uploading any changes.</summary>
    public void Bind(Mesh mesh)
    {
        if (generation != Gpu.Generation || mesh.VertexCount > vertexCapacity || mesh.IndexCount > indexCapacity) Create(mesh);
        // A bound vertex array captures every index buffer that is bound, so this mesh's own array must be bound before the update.
        Rlgl.EnableVertexArray(vertexArray);
        if (version != mesh.Version) Update(mesh);
    }

    void Create(Mesh mesh)
    {
        FreeBuffers();
        generation = Gpu.Generation;
        version = mesh.Version;
        (vertexCapacity, indexCapacity) = (mesh.Vertices.Length, mesh.Indices.Length);
        vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(vertexArray);
        fixed (Vertex* data = mesh.Vertices) vertices = Rlgl.LoadVertexBuffer(data, vertexCapacity * Vertex.Size, false);
        SetAttribute(ShaderProgram.Position, 3, Rlgl.FLOAT, Vertex.Size, 0);
        SetAttribute(ShaderProgram.Normal, 3, Rlgl.FLOAT, Vertex.Size, 12);
        SetAttribute(ShaderProgram.Uv, 2, Rlgl.FLOAT, Vertex.Size, 24);
        SetAttribute(ShaderProgram.Color, 4, Rlgl.UNSIGNED_BYTE, Vertex.Size, 32, normalized: true);
        if (mesh.Skin.Length > 0)
        {
            fixed (VertexSkin* data = mesh.Skin) skin = Rlgl.LoadVertexBuffer(data, mesh.Skin.Length * VertexSkin.Size, false);
            SetAttribute(ShaderProgram.Bones, 4, Rlgl.UNSIGNED_BYTE, VertexSkin.Size, 0);
            SetAttribute(ShaderProgram.Weights, 4, Rlgl.UNSIGNED_BYTE, VertexSkin.Size, 4, normalized: true);
        }
        fixed (ushort* data = mesh.Indices) indices = Rlgl.LoadVertexBufferElement(data, indexCapacity * sizeof(ushort), false);
    }

    static void SetAttribute(uint attribute, int componentCount, int type, int stride, int offset, bool normalized = false)
    {
        Rlgl.SetVertexAttribute(attribute, componentCount, type, normalized, stride, offset);
        Rlgl.EnableVertexAttribute(attribute);
    }

    void Update(Mesh mesh)
    {
        version = mesh.Version;
        fixed (Vertex* data = mesh.Vertices) Rlgl.UpdateVertexBuffer(vertices, data, mesh.VertexCount * Vertex.Size, 0);
        fixed (ushort* data = mesh.Indices) Rlgl.UpdateVertexBufferElements(indices, data, mesh.IndexCount * sizeof(ushort), 0);
    }

    void FreeBuffers()
    {
        Gpu.FreeLater(generation, Gpu.FreeVertexArray, vertexArray);
        Gpu.FreeLater(generation, Gpu.FreeVertexBuffer, vertices);
        Gpu.FreeLater(generation, Gpu.FreeVertexBuffer, indices);
        Gpu.FreeLater(generation, Gpu.FreeVertexBuffer, skin);
        (vertexArray, vertices, indices, skin) = (0, 0, 0, 0);
    }
}
