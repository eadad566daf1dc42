using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Meshes as packed files: the very bytes that the graphics card gets. Bones and other forms come from model files instead.
/// </summary>
public static class MeshFile
{
    const uint Mark = 0x3148534D; // "MSH1"

    public static void Write(BinaryWriter writer, Mesh mesh)
    {
        writer.Write(Mark);
        writer.Write(mesh.VertexCount);
        writer.Write(mesh.IndexCount);
        writer.Write(MemoryMarshal.AsBytes(mesh.Vertices.AsSpan(0, mesh.VertexCount)));
        writer.Write(MemoryMarshal.AsBytes(mesh.Indices.AsSpan(0, mesh.IndexCount)));
    }

    public static Mesh Read(BinaryReader reader, string name)
    {
        if (reader.ReadUInt32() != Mark) throw new InvalidDataException("it is no mesh");
        (int vertexCount, int indexCount) = (reader.ReadInt32(), reader.ReadInt32());
        if (vertexCount is < 0 or > Mesh.MostVertices || indexCount < 0) throw new InvalidDataException("its mesh is damaged");
        var vertices = new Vertex[vertexCount];
        var indices = new ushort[indexCount];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(vertices.AsSpan()));
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(indices.AsSpan()));
        return new Mesh(name, vertices, indices);
    }

    internal static Mesh Load(AssetFile file)
    {
        using var reader = new BinaryReader(new MemoryStream(file.ReadBytes()));
        return Read(reader, file.Name);
    }
}
