using System.Numerics;

namespace Engine;

/// <summary>Models as packed files.</summary>
public static class ModelFile
{
    /// <summary>Part of the version of every job that writes models.</summary>
    public const int Version = 6;

    const uint Signature = 0x364C444D; // "MDL6"

    public static byte[] Write(Model model)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Signature);
        CompressedBytes.Pack(writer, packed => Write(packed, model));
        return stream.ToArray();
    }

    static void Write(BinaryWriter writer, Model model)
    {
        writer.Write(model.Name);
        writer.Write(model.Bones.Length);
        foreach (Bone bone in model.Bones)
        {
            writer.Write(bone.Name);
            writer.Write(bone.Parent);
            writer.WriteArray<Vector3>([bone.Position, bone.Scale]);
            writer.WriteArray<Quaternion>([bone.Rotation]);
        }
        writer.Write(model.Meshes.Length);
        foreach (ModelMesh modelMesh in model.Meshes) Write(writer, modelMesh);
        writer.Write(model.Clips.Count);
        foreach (ModelClip clip in model.Clips) Write(writer, clip);
        writer.WriteArrayWithLength(model.Picture);
    }

    static void Write(BinaryWriter writer, ModelMesh modelMesh)
    {
        Mesh mesh = modelMesh.Mesh;
        writer.Write(mesh.Name);
        writer.Write(modelMesh.Bone);
        writer.Write((byte)modelMesh.ColorSource);
        WriteShape(writer, mesh);
        writer.Write(mesh.Coarse is not null);
        if (mesh.Coarse is not null) WriteShape(writer, mesh.Coarse);
        writer.WriteArrayWithLength(mesh.BindPoses);
        writer.Write(mesh.Shapes.Length);
        foreach (BlendShape shape in mesh.Shapes)
        {
            writer.Write(shape.Name);
            writer.WriteArray<Vector3>(shape.PositionOffsets);
            writer.WriteArray<Vector3>(shape.NormalOffsets);
        }
    }

    static void WriteShape(BinaryWriter writer, Mesh mesh)
    {
        MeshFile.Write(writer, mesh);
        writer.WriteArrayWithLength(mesh.Skin);
    }

    static void Write(BinaryWriter writer, ModelClip clip)
    {
        writer.Write(clip.Name);
        writer.Write(clip.Length);
        writer.Write(clip.Tracks.Length);
        foreach (JointTrack track in clip.Tracks)
        {
            writer.Write((byte)track.Property);
            writer.Write(track.Bone);
            writer.WriteArrayWithLength(track.Times);
            writer.WriteArray<Vector4>(track.Keys);
        }
        writer.Write(clip.Shapes.Length);
        foreach (ShapeTrack track in clip.Shapes)
        {
            writer.Write(track.Mesh);
            writer.Write(track.Shape);
            writer.WriteArrayWithLength(track.Times);
            writer.WriteArray<float>(track.Weights);
        }
        writer.Write(clip.Events.Length);
        foreach (ModelClipEvent clipEvent in clip.Events)
        {
            writer.Write(clipEvent.Time);
            writer.Write(clipEvent.Name);
            writer.Write(clipEvent.Value);
        }
    }

    internal static Model Load(AssetFile file) => Read(file.ReadBytes());

    public static Model Read(byte[] bytes)
    {
        using var packed = new BinaryReader(new MemoryStream(bytes));
        if (packed.ReadUInt32() != Signature) throw new InvalidDataException("it isn't a model");
        using BinaryReader reader = CompressedBytes.Open(packed);
        string name = reader.ReadString();
        Bone[] bones = ReadAll(reader, ReadBone);
        ModelMesh[] meshes = ReadAll(reader, ReadMesh);
        ModelClip[] clips = ReadAll(reader, ReadClip);
        return new Model(name, bones, meshes, clips, reader.ReadArrayWithLength<byte>());
    }

    static Bone ReadBone(BinaryReader reader)
    {
        (string name, int parent) = (reader.ReadString(), reader.ReadInt32());
        Vector3[] positionAndScale = reader.ReadArray<Vector3>(2);
        return new Bone(name, parent, positionAndScale[0], reader.ReadArray<Quaternion>(1)[0], positionAndScale[1]);
    }

    static ModelMesh ReadMesh(BinaryReader reader)
    {
        (string name, int bone, var colorSource) = (reader.ReadString(), reader.ReadInt32(), (MeshColorSource)reader.ReadByte());
        Mesh mesh = ReadShape(reader, name);
        if (reader.ReadBoolean()) mesh.Coarse = ReadShape(reader, name);
        mesh.BindPoses = reader.ReadArrayWithLength<Matrix4x4>();
        mesh.Shapes = ReadAll(reader, source =>
            new BlendShape(source.ReadString(), source.ReadArray<Vector3>(mesh.VertexCount), source.ReadArray<Vector3>(mesh.VertexCount)));
        return new ModelMesh(mesh, bone, colorSource);
    }

    static Mesh ReadShape(BinaryReader reader, string name)
    {
        Mesh mesh = MeshFile.Read(reader, name);
        mesh.Skin = reader.ReadArrayWithLength<VertexSkin>();
        return mesh;
    }

    static ModelClip ReadClip(BinaryReader reader)
    {
        (string name, float length) = (reader.ReadString(), reader.ReadSingle());
        JointTrack[] tracks = ReadAll(reader, source =>
        {
            (var property, int bone) = ((JointTrack.JointProperty)source.ReadByte(), source.ReadInt32());
            float[] times = source.ReadArrayWithLength<float>();
            return new JointTrack(property, bone, times, source.ReadArray<Vector4>(times.Length));
        });
        ShapeTrack[] shapes = ReadAll(reader, source =>
        {
            (string mesh, string shape, float[] times) = (source.ReadString(), source.ReadString(), source.ReadArrayWithLength<float>());
            return new ShapeTrack(mesh, shape, times, source.ReadArray<float>(times.Length));
        });
        ModelClipEvent[] events = ReadAll(reader,
            source => new ModelClipEvent(source.ReadSingle(), source.ReadString(), source.ReadInt32()));
        return new ModelClip(name, length, tracks, shapes, events);
    }

    static T[] ReadAll<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var items = new T[ReadCount(reader)];
        for (int i = 0; i < items.Length; i++) items[i] = read(reader);
        return items;
    }

    static int ReadCount(BinaryReader reader)
    {
        int count = reader.ReadInt32();
        return count >= 0 && count <= reader.BaseStream.Length ? count : throw new InvalidDataException("the model is damaged");
    }
}
