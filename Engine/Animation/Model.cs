using System.Numerics;

namespace Engine;

/// <summary>A character or object made of meshes on joints, with all its movements.</summary>
public sealed class Model(string name, Bone[] bones, ModelMesh[] meshes, ModelClip[] clips, byte[] picture)
{
    /// <summary>Pixels of a picture 640 high.</summary>
    const float OutlineWidth = 1.2f;

    readonly Dictionary<string, ModelClip> clipsByName = clips.ToDictionary(clip => clip.Name, StringComparer.Ordinal);
    Texture? texture;

    public string Name { get; } = name;

    public Bone[] Bones { get; } = bones;

    public ModelMesh[] Meshes { get; } = meshes;

    public IReadOnlyCollection<ModelClip> Clips => clipsByName.Values;

    /// <summary>The picture for the meshes that need one, as PNG; empty if none does.</summary>
    public byte[] Picture { get; } = picture;

    public Texture? Texture => texture ??= Picture.Length > 0 ? Texture.FromFile(Name + ".png", Picture) : null;

    public ModelClip? FindClip(string clip) => clipsByName.GetValueOrDefault(clip);

    /// <summary>Metres from the ground to a joint of the resting model.</summary>
    internal float GetHeightAtRest(string bone)
    {
        Vector3 point = Vector3.Zero;
        for (int i = Array.FindIndex(Bones, candidate => candidate.Name == bone); i >= 0; i = Bones[i].Parent)
            point = Vector3.Transform(point * Bones[i].Scale, Bones[i].Rotation) + Bones[i].Position;
        return point.Y;
    }

    /// <summary>Builds the model in the scene: an object for each joint, the meshes, and an animator if there are clips.</summary>
    public SceneObject Create(Transform? parent = null)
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
        foreach (ModelMesh modelMesh in Meshes) AddMesh(modelMesh, root.Transform, joints);
        if (clipsByName.Count > 0) root.Add<Animator>().Initialize(this, joints);
        return root;
    }

    void AddMesh(ModelMesh modelMesh, Transform root, Transform[] joints)
    {
        var meshObject = new SceneObject(modelMesh.Mesh.Name);
        meshObject.Transform.SetParent(modelMesh.Bone < 0 ? root : joints[modelMesh.Bone], keepWorld: false);
        MeshRenderer renderer;
        if (modelMesh.Bone < 0)
        {
            SkinnedRenderer skinned = meshObject.Add<SkinnedRenderer>();
            skinned.Joints = joints;
            renderer = skinned;
        }
        else
        {
            renderer = meshObject.Add<MeshRenderer>();
        }
        renderer.Mesh = modelMesh.Mesh;
        bool overlay = modelMesh.ColorSource == MeshColorSource.Overlay;
        renderer.Materials =
        [
            new Material("Toon", modelMesh.ColorSource == MeshColorSource.Vertices ? null : Texture)
            {
                Name = modelMesh.Mesh.Name,
                Blend = overlay ? Blend.Alpha : Blend.Opaque,
                Outline = overlay ? 0f : OutlineWidth,
            },
        ];
    }
}
