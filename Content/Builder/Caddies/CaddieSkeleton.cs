using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>The bones that all caddies share. Text files use the short names; the name of a pair stands for both sides.</summary>
static class CaddieSkeleton
{
    /// <summary>Where the joints are in metres, x to the caddie's own right; the parents come first.</summary>
    static readonly (string ShortName, string Name, string Parent, Vector3 Position)[] Joints =
    [
        ("Root", "Bip001", "", new(0f, 0f, 0f)),
        ("Hips", "Bip001 Pelvis", "Root", new(0f, 0.085f, 0f)),
        ("Spine", "Bip001 Spine", "Hips", new(0f, 0.105f, 0f)),
        ("Head", "Bip001 Head", "Spine", new(0f, 0.205f, 0f)),
        ("ArmL", "Bip001 L UpperArm", "Spine", new(-0.058f, 0.178f, 0.004f)),
        ("ArmR", "Bip001 R UpperArm", "Spine", new(0.058f, 0.178f, 0.004f)),
        ("HandL", "Bip001 L Hand", "ArmL", new(-0.098f, 0.125f, 0.020f)),
        ("HandR", "Bip001 R Hand", "ArmR", new(0.098f, 0.125f, 0.020f)),
        ("FootL", "Bip001 L Foot", "Root", new(-0.034f, 0.022f, 0f)),
        ("FootR", "Bip001 R Foot", "Root", new(0.034f, 0.022f, 0f)),
        ("EarL", "Bip001 Xtra Ear L", "Head", new(-0.045f, 0.310f, 0f)),
        ("EarR", "Bip001 Xtra Ear R", "Head", new(0.045f, 0.310f, 0f)),
        ("Tail1", "Bip001 Xtra Tail1", "Hips", new(0f, 0.070f, -0.060f)),
        ("Tail2", "Bip001 Xtra Tail2", "Tail1", new(0f, 0.080f, -0.120f)),
    ];

    public static readonly Bone[] Bones = [.. Joints.Select(joint =>
        new Bone(joint.Name, Find(joint.Parent), OffsetFromParent(joint.Position, joint.Parent), Quaternion.Identity, Vector3.One))];

    /// <summary>The transform from the model at rest into each bone's space.</summary>
    public static readonly Matrix4x4[] BindPoses = [.. Joints.Select(joint => Matrix4x4.CreateTranslation(-joint.Position))];

    /// <summary>The number of a bone by its short name; -1 if there is none.</summary>
    public static int Find(string name) => Array.FindIndex(Joints, joint => joint.ShortName == name);

    static Vector3 OffsetFromParent(Vector3 point, string parent) => parent.Length == 0 ? point : point - Joints[Find(parent)].Position;
}
