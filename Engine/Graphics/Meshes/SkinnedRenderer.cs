using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a mesh whose vertices follow joints. Whoever animates it moves the joints, or writes <see cref="Bones"/> itself.
/// </summary>
public sealed class SkinnedRenderer : MeshRenderer
{
    /// <summary>Shaders hold this many bones.</summary>
    public const int MostBones = 80;

    float[] weights = [];
    Mesh? shaped;
    int shapedVersion;
    bool weightsChanged;

    /// <summary>The objects that the mesh hangs on, in the order of its bind poses.</summary>
    public Transform[] Joints { get; set; } = [];

    /// <summary>For each joint the way from the mesh at rest to the joint's place in the world: BindPoses[i] * joint.ToWorld.</summary>
    public Matrix4x4[] Bones { get; set; } = [];

    internal override void Collect(View view, DrawQueue queue)
    {
        if (Joints.Length > 0 && Mesh is not null) FollowJoints(Mesh.BindPoses);
        base.Collect(view, queue);
    }

    void FollowJoints(Matrix4x4[] bindPoses)
    {
        if (Bones.Length != Joints.Length) Bones = new Matrix4x4[Joints.Length];
        for (int i = 0; i < Bones.Length; i++) Bones[i] = bindPoses[i] * Joints[i].ToWorld;
    }

    private protected override Matrix4x4[] Palette => Bones;

    /// <summary>The ball of the mesh at rest, carried along by its first bone.</summary>
    public override Sphere Bounds => Mesh is null || Bones.Length == 0 ? default : Mesh.Bounds.Moved(Bones[0]);

    public float GetShapeWeight(string shape) => IndexOf(shape) is >= 0 and var i && i < weights.Length ? weights[i] : 0f;

    /// <summary>Blends one of the mesh's other forms in, from 0 to 1. A form that the mesh lacks is ignored.</summary>
    public void SetShapeWeight(string shape, float weight)
    {
        int i = IndexOf(shape);
        if (i < 0) return;
        if (weights.Length != Mesh!.Shapes.Length) Array.Resize(ref weights, Mesh.Shapes.Length);
        if (weights[i] == weight) return;
        weights[i] = weight;
        weightsChanged = true;
    }

    int IndexOf(string shape) => Mesh is null ? -1 : Array.FindIndex(Mesh.Shapes, known => known.Name == shape);

    private protected override Mesh? Shown
    {
        get
        {
            if (Mesh is null || weights.Length == 0) return Mesh;
            if (weightsChanged || shaped is null || shapedVersion != Mesh.Version) Reshape(Mesh);
            return shaped;
        }
    }

    void Reshape(Mesh source)
    {
        if (shaped is null || shaped.VertexCount != source.VertexCount)
            shaped = new Mesh(source.Name, (Vertex[])source.Vertices.Clone(), source.Indices) { Parts = source.Parts, Skin = source.Skin };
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
