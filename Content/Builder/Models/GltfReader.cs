using System.Numerics;
using SharpGLTF.Schema2;

namespace Plumefrolic.Content;

/// <summary>
/// Reads a model from a glTF file. glTF is right-handed and the game left-handed, so everything is mirrored: x changes its sign, rotations
/// change theirs about y and z, and triangles reverse their order.
/// </summary>
sealed class GltfReader(byte[] file, string name)
{
    readonly ModelRoot root = ModelRoot.ParseGLB(file);
    Node[] joints = [];
    Skin? skin;

    public Engine.Model Read()
    {
        skin = root.LogicalSkins.FirstOrDefault();
        joints = skin is null ? [.. root.LogicalNodes] : [.. Enumerable.Range(0, skin.JointsCount).Select(i => skin.GetJoint(i).Joint)];
        ModelMesh[] meshes = [.. root.LogicalNodes.Where(node => node.Mesh is not null).SelectMany(ReadMeshes)];
        byte[] picture = root.LogicalImages.FirstOrDefault()?.Content.Content.ToArray() ?? [];
        return new Engine.Model(name, [.. joints.Select(ReadBone)], meshes, [], picture);
    }

    static Vector3 Mirror(Vector3 vector) => vector with { X = -vector.X };

    static Quaternion Mirror(Quaternion rotation) => new(rotation.X, -rotation.Y, -rotation.Z, rotation.W);

    static Matrix4x4 Mirror(Matrix4x4 matrix)
    {
        Matrix4x4 flip = Matrix4x4.CreateScale(-1f, 1f, 1f);
        return flip * matrix * flip;
    }

    Bone ReadBone(Node node)
    {
        var local = node.LocalTransform.GetDecomposed();
        int parent = Array.IndexOf(joints, node.VisualParent);
        return new Bone(node.Name, parent, Mirror(local.Translation), Mirror(local.Rotation), local.Scale);
    }

    IEnumerable<ModelMesh> ReadMeshes(Node node) => node.Mesh.Primitives.Select(primitive =>
    {
        Vector3[] positions = ReadVectors(primitive, "POSITION");
        Vector3[] normals = ReadVectors(primitive, "NORMAL");
        Vector2[]? uvs = primitive.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array().ToArray();
        Vector4[]? colors = primitive.GetVertexAccessor("COLOR_0")?.AsVector4Array().ToArray();
        var vertices = new Engine.Vertex[positions.Length];
        for (int i = 0; i < vertices.Length; i++)
            vertices[i] = new Engine.Vertex(positions[i], normals[i], uvs?[i] ?? default, ToColor(colors?[i] ?? Vector4.One));
        ushort[] indices = [.. primitive.GetTriangleIndices()
            .SelectMany(triangle => new[] { (ushort)triangle.A, (ushort)triangle.C, (ushort)triangle.B })];
        var mesh = new Engine.Mesh(node.Name, vertices, indices) { Shapes = ReadShapes(node, primitive) };
        if (skin is not null)
        {
            mesh.Skin = ReadSkin(primitive);
            mesh.BindPoses = [.. Enumerable.Range(0, joints.Length).Select(i => Mirror(skin.GetJoint(i).InverseBindMatrix))];
        }
        return new ModelMesh(mesh, skin is null ? Array.IndexOf(joints, node) : -1,
            uvs is null ? MeshColorSource.Vertices : MeshColorSource.Picture);
    });

    static Vector3[] ReadVectors(MeshPrimitive primitive, string attribute) =>
        [.. primitive.GetVertexAccessor(attribute).AsVector3Array().Select(Mirror)];

    static Rgba ToColor(Vector4 color)
    {
        color *= 255.5f;
        return new Rgba((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
    }

    static VertexSkin[] ReadSkin(MeshPrimitive primitive)
    {
        Vector4[] bones = [.. primitive.GetVertexAccessor("JOINTS_0").AsVector4Array()];
        Vector4[] weights = [.. primitive.GetVertexAccessor("WEIGHTS_0").AsVector4Array()];
        var skins = new VertexSkin[bones.Length];
        for (int i = 0; i < skins.Length; i++)
        {
            Vector4 weight = weights[i] * 255f;
            (byte second, byte third) = ((byte)MathF.Round(weight.Y), (byte)MathF.Round(weight.Z));
            byte fourth = (byte)MathF.Round(weight.W);
            skins[i] = new VertexSkin
            {
                Bone0 = (byte)bones[i].X, Bone1 = (byte)bones[i].Y, Bone2 = (byte)bones[i].Z, Bone3 = (byte)bones[i].W,
                Weight0 = (byte)(255 - second - third - fourth), Weight1 = second, Weight2 = third, Weight3 = fourth,
            };
        }
        return skins;
    }

    static BlendShape[] ReadShapes(Node node, MeshPrimitive primitive)
    {
        string[] names = ShapeNames(node);
        int count = primitive.GetVertexAccessor("POSITION").Count;
        return [.. Enumerable.Range(0, primitive.MorphTargetsCount).Select(index =>
        {
            IReadOnlyDictionary<string, Accessor> accessors = primitive.GetMorphTargetAccessors(index);
            Vector3[] normalOffsets = accessors.TryGetValue("NORMAL", out Accessor? normals)
                ? [.. normals.AsVector3Array().Select(Mirror)]
                : new Vector3[count];
            return new BlendShape(names[index], [.. accessors["POSITION"].AsVector3Array().Select(Mirror)], normalOffsets);
        })];
    }

    static string[] ShapeNames(Node node) => node.Mesh.Extras?["targetNames"]?.AsArray().Select(shape => shape!.ToString()).ToArray() ?? [];
}
