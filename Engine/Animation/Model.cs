using System.Numerics;

namespace Engine;

/// <summary>A character or object made of meshes on joints, with all its movements.</summary>
public sealed class Model(string name, Bone[] bones, ModelMesh[] meshes, Movement[] clips, byte[] picture)
{
    /// <summary>Pixels of a picture 640 high.</summary>
    const float OutlineWidth = 1.2f;

    readonly Dictionary<string, Movement> clipsByName = clips.ToDictionary(clip => clip.Name, StringComparer.Ordinal);
    Texture? texture;

    public string Name { get; } = name;

    public Bone[] Bones { get; } = bones;

    public ModelMesh[] Meshes { get; } = meshes;

    public IReadOnlyCollection<Movement> Clips => clipsByName.Values;

    /// <summary>The picture for the meshes that need one, as PNG; empty if none does.</summary>
    public byte[] Picture { get; } = picture;

    public Texture? Texture => texture ??= Picture.Length > 0 ? Texture.FromFile(Name + ".png", Picture) : null;

    public Movement? FindClip(string clip) => clipsByName.GetValueOrDefault(clip);

    /// <summary>Metres from the ground to a joint of the resting model.</summary>
    internal float HeightAtRest(string bone)
    {
        Vector3 point = Vector3.Zero;
        for (int i = Array.FindIndex(Bones, known => known.Name == bone); i >= 0; i = Bones[i].Parent)
            point = Vector3.Transform(point * Bones[i].Scale, Bones[i].Rotation) + Bones[i].Position;
        return point.Y;
    }

    /// <summary>Builds the model in the scene: an object for each joint, the meshes, and an animator if there are clips.</summary>
    public SceneObject Make(Transform? parent = null)
    {
        var root = new SceneObject(Name);
        if (parent is not null) root.Transform.SetParent(parent, keepWorld: false);
        var joints = new Transform[Bones.Length];
        for (int i = 0; i < joints.Length; i++)
        {
            Bone bone = Bones[i];
            Transform joint = new SceneObject(bone.Name).Transform;
            joint.SetParent(bone.Parent < 0 ? root.Transform : joints[bone.Parent], keepWorld: false);
            (joint.LocalPosition, joint.LocalRotation, joint.LocalScale) = (bone.Position, bone.Rotation, bone.Scale);
            joints[i] = joint;
        }
        foreach (ModelMesh part in Meshes) Show(part, root.Transform, joints);
        if (clipsByName.Count > 0) root.Add<Animator>().Use(this, joints);
        return root;
    }

    void Show(ModelMesh part, Transform root, Transform[] joints)
    {
        var holder = new SceneObject(part.Mesh.Name);
        holder.Transform.SetParent(part.Bone < 0 ? root : joints[part.Bone], keepWorld: false);
        MeshRenderer renderer;
        if (part.Bone < 0)
        {
            SkinnedRenderer skinned = holder.Add<SkinnedRenderer>();
            skinned.Joints = joints;
            renderer = skinned;
        }
        else
        {
            renderer = holder.Add<MeshRenderer>();
        }
        renderer.Mesh = part.Mesh;
        bool overlay = part.ColorSource == MeshColorSource.Overlay;
        renderer.Materials =
        [
            new Material("Toon", part.ColorSource == MeshColorSource.Vertices ? null : Texture)
            {
                Name = part.Mesh.Name,
                Blend = overlay ? Blend.Alpha : Blend.Opaque,
                Outline = overlay ? 0f : OutlineWidth,
            },
        ];
    }
}
