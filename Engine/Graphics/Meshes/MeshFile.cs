namespace Engine;

/// <summary>Meshes as packed files, in the graphics card's format. Bones and alternative shapes come from model files.</summary>
public static class MeshFile
{
    const uint Signature = 0x3148534D; // "MSH1"

    public static void Write(BinaryWriter writer, Mesh mesh)
    {
        writer.Write(Signature);
        writer.Write(mesh.VertexCount);
        writer.Write(mesh.IndexCount);
        writer.WriteArray<Vertex>(mesh.Vertices.AsSpan(0, mesh.VertexCount));
        writer.WriteArray<ushort>(mesh.Indices.AsSpan(0, mesh.IndexCount));
    }

    public static Mesh Read(BinaryReader reader, string name)
    {
        if (reader.ReadUInt32() != Signature) throw new InvalidDataException("it isn't a mesh");
        (int vertexCount, int indexCount) = (reader.ReadInt32(), reader.ReadInt32());
        return new Mesh(name, reader.ReadArray<Vertex>(vertexCount), reader.ReadArray<ushort>(indexCount));
    }

    internal static Mesh Load(AssetFile file)
    {
        using var reader = new BinaryReader(new MemoryStream(file.ReadBytes()));
        return Read(reader, file.Name);
    }
}
