using System.Numerics;

namespace Engine;

/// <summary>Mirrors a pose for a left-handed golfer: each joint takes the reflected rotation of its partner on the other side.</summary>
sealed class MirrorMap
{
    readonly Bone[] bones;
    readonly int[] partners;
    readonly bool[] copiesRotation;
    readonly Pose original;

    public MirrorMap(Bone[] bones)
    {
        this.bones = bones;
        original = new Pose(bones.Length);
        partners = Array.ConvertAll(bones, bone => FindPartner(bone.Name));
        copiesRotation = Array.ConvertAll(bones, bone => bone.Name.Contains("Xtra") && !bone.Name.Contains("Skirt"));
    }

    /// <summary>Hands keep what they hold, so the joints of props have no partner.</summary>
    int FindPartner(string name)
    {
        if (name.Contains("Prop") || name.StartsWith("CLUB", StringComparison.Ordinal)) return -1;
        string partnerName = name.Contains(" L ") ? name.Replace(" L ", " R ") : name.Replace(" R ", " L ");
        if (partnerName.Contains("Skirt")) partnerName = partnerName[..^1] + (partnerName[^1] == 'L' ? 'R' : 'L');
        return Array.FindIndex(bones, bone => bone.Name == partnerName);
    }

    public void Apply(Pose pose)
    {
        pose.CopyTo(original);
        for (int i = 0; i < bones.Length; i++)
        {
            int partner = partners[i];
            if (partner < 0) continue;
            Quaternion rotation = original.Rotations[partner];
            Vector3 offset = original.Positions[partner] - bones[partner].Position;
            pose.Rotations[i] = copiesRotation[i] ? rotation : new Quaternion(rotation.X, -rotation.Y, -rotation.Z, rotation.W);
            pose.Positions[i] = bones[i].Position + offset with { X = -offset.X };
            pose.Scales[i] = original.Scales[partner];
        }
    }
}
