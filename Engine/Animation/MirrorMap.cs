using System.Numerics;

namespace Engine;

/// <summary>Mirrors a pose for a left-handed golfer: each joint takes the reflected rotation of its partner on the other side.</summary>
sealed class MirrorMap
{
    readonly Bone[] bones;
    readonly int[] partners;
    readonly bool[] loose;
    readonly Pose before;

    public MirrorMap(Bone[] bones)
    {
        this.bones = bones;
        before = new Pose(bones.Length);
        partners = Array.ConvertAll(bones, bone => PartnerOf(bone.Name));
        loose = Array.ConvertAll(bones, bone => bone.Name.Contains("Xtra") && !bone.Name.Contains("Skirt"));
    }

    /// <summary>Hands keep what they hold, so the joints of props have no partner.</summary>
    int PartnerOf(string name)
    {
        if (name.Contains("Prop") || name.StartsWith("CLUB", StringComparison.Ordinal)) return -1;
        string other = name.Contains(" L ") ? name.Replace(" L ", " R ") : name.Replace(" R ", " L ");
        if (other.Contains("Skirt")) other = other[..^1] + (other[^1] == 'L' ? 'R' : 'L');
        return Array.FindIndex(bones, bone => bone.Name == other);
    }

    public void Apply(Pose pose)
    {
        pose.CopyTo(before);
        for (int i = 0; i < bones.Length; i++)
        {
            int partner = partners[i];
            if (partner < 0) continue;
            Quaternion turn = before.Rotations[partner];
            Vector3 move = before.Positions[partner] - bones[partner].Position;
            pose.Rotations[i] = loose[i] ? turn : new Quaternion(turn.X, -turn.Y, -turn.Z, turn.W);
            pose.Positions[i] = bones[i].Position + move with { X = -move.X };
            pose.Scales[i] = before.Scales[partner];
        }
    }
}
