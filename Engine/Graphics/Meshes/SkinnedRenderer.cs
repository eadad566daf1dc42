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
    Mesh? shaped;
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
        if (Mesh is { Skin.Length: > 0 } && !Mesh.SkinBounds.IsSeen(view, Bones)) return;
        base.Collect(view, queue);
    }

    void FollowJoints(Matrix4x4[] bindPoses)
    {
        for (int i = 0; i < Bones.Length; i++) Bones[i] = bindPoses[i] * Joints[i].ToWorld;
    }

    private protected override Matrix4x4[] Palette => Bones;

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
    /// <param name="brought">Takes the joints that the body lacked: they now belong to it.</param>
    public void Follow(Transform body, ICollection<SceneObject> brought)
    {
        Joints = (Transform[])Joints.Clone();
        for (int i = 0; i < Joints.Length; i++)
        {
            Transform joint = Joints[i];
            if (body.FindDescendant(joint.Object.Name) is { } same)
            {
                Joints[i] = same;
                continue;
            }
            Transform? carrier = joint.Parent is { } parent ? body.FindDescendant(parent.Object.Name) : null;
            joint.SetParent(carrier ?? body, keepWorld: false);
            brought.Add(joint.Object);
        }
    }

    private protected override Mesh? Shown
    {
        get
        {
            if (Mesh is null || weights.Length == 0) return Mesh;
            if (weightsChanged || shaped is null || shapedVersion != Mesh.Version) ApplyShapes(Mesh);
            return shaped;
        }
    }

    void ApplyShapes(Mesh source)
    {
        if (shaped is null || shaped.VertexCount != source.VertexCount)
            shaped = new Mesh(source.Name, (Vertex[])source.Vertices.Clone(), source.Indices)
            {
                Parts = source.Parts, Skin = source.Skin,
            };
        source.Vertices.CopyTo(shaped.Vertices, 0);
        for (int s = 0; s < source.Shapes.Length; s++)
        {
            if (weights[s] == 0f) continue;
            BlendShape shape = source.Shapes[s];
            for (int i = 0; i < source.VertexCount; i++)
            {
                shaped.Vertices[i].Position += shape.Moves[i] * weights[s];
                shaped.Vertices[i].Normal += shape.Turns[i] * weights[s];
            }
        }
        shaped.Changed();
        shapedVersion = source.Version;
        weightsChanged = false;
    }
}
