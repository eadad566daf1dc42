using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a mesh whose vertices follow joints. An animation moves the joints, or writes <see cref="Bones"/> itself.
/// </summary>
public sealed class SkinnedRenderer : MeshRenderer
{
    /// <summary>Shaders hold this many bones.</summary>
    public const int MaxBones = 80;

    float[] weights = [];
    Mesh? shapedMesh;
    int shapedVersion;
    bool weightsChanged;

    /// <summary>The objects that the mesh follows, in the order of its bind poses.</summary>
    public Transform[] Joints
    {
        get;
        set => (field, Bones) = (value, new Matrix4x4[value.Length]);
    } = [];

    /// <summary>
    /// For each joint, the transform from the mesh at rest to the joint's place in the world: BindPoses[i] * joint.ToWorld.
    /// </summary>
    public Matrix4x4[] Bones { get; set; } = [];

    internal override void Collect(View view, DrawQueue queue)
    {
        if (Joints.Length > 0 && Mesh is not null) FollowJoints(Mesh.BindPoses);
        if (Mesh is { Skin.Length: > 0 } && !Mesh.SkinBounds.IsVisible(view, Bones)) return;
        base.Collect(view, queue);
    }

    void FollowJoints(Matrix4x4[] bindPoses)
    {
        for (int i = 0; i < Bones.Length; i++) Bones[i] = bindPoses[i] * Joints[i].ToWorld;
    }

    private protected override Matrix4x4[] BoneMatrices => Bones;

    /// <summary>The sphere around the mesh at rest, moved by its first bone.</summary>
    public override Sphere Bounds => Mesh is null || Bones.Length == 0 ? default : Mesh.Bounds.Transformed(Bones[0]);

    public float GetShapeWeight(int shape) => shape < weights.Length ? weights[shape] : 0f;

    /// <summary>Blends in one of the mesh's alternative shapes, from 0 to 1.</summary>
    public void SetShapeWeight(int shape, float weight)
    {
        if (weights.Length != Mesh!.Shapes.Length) Array.Resize(ref weights, Mesh.Shapes.Length);
        if (weights[shape] == weight) return;
        weights[shape] = weight;
        weightsChanged = true;
    }

    /// <summary>Attaches the mesh to the joints of another body with the same names.</summary>
    /// <param name="addedJoints">Takes the joints that the body lacked: they now belong to it.</param>
    public void AttachTo(Transform body, ICollection<SceneObject> addedJoints)
    {
        Joints = (Transform[])Joints.Clone();
        for (int i = 0; i < Joints.Length; i++)
        {
            Transform joint = Joints[i];
            if (body.FindDescendant(joint.Object.Name) is { } bodyJoint)
            {
                Joints[i] = bodyJoint;
                continue;
            }
            Transform? newParent = joint.Parent is { } parent ? body.FindDescendant(parent.Object.Name) : null;
            joint.SetParent(newParent ?? body, keepWorld: false);
            addedJoints.Add(joint.Object);
        }
    }

    private protected override Mesh? VisibleMesh
    {
        get
        {
            if (Mesh is null || weights.Length == 0) return Mesh;
            if (weightsChanged || shapedMesh is null || shapedVersion != Mesh.Version) ApplyShapes(Mesh);
            return shapedMesh;
        }
    }

    void ApplyShapes(Mesh source)
    {
        if (shapedMesh is null || shapedMesh.VertexCount != source.VertexCount)
            shapedMesh = new Mesh(source.Name, (Vertex[])source.Vertices.Clone(), source.Indices)
            {
                Parts = source.Parts, Skin = source.Skin,
            };
        source.Vertices.CopyTo(shapedMesh.Vertices, 0);
        for (int s = 0; s < source.Shapes.Length; s++)
        {
            if (weights[s] == 0f) continue;
            BlendShape shape = source.Shapes[s];
            for (int i = 0; i < source.VertexCount; i++)
            {
                shapedMesh.Vertices[i].Position += shape.PositionOffsets[i] * weights[s];
                shapedMesh.Vertices[i].Normal += shape.NormalOffsets[i] * weights[s];
            }
        }
        shapedMesh.MarkChanged();
        shapedVersion = source.Version;
        weightsChanged = false;
    }
}
