using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>A golfer's bones at rest: half-raised arms, feet on the ground, facing +z.</summary>
sealed class GolferBody
{
    /// <summary>The height of the hips and the length of the legs of a usual golfer, in metres.</summary>
    const float UsualHipHeight = 0.600f;
    const float UsualLegLength = 0.52f;

    public GolferBody(Bone[] bones)
    {
        Bones = bones;
        var turns = new Quaternion[bones.Length];
        RestPositions = new Vector3[bones.Length];
        for (int i = 0; i < bones.Length; i++)
        {
            int parent = bones[i].Parent;
            turns[i] = parent < 0 ? bones[i].Rotation : turns[parent] * bones[i].Rotation;
            RestPositions[i] = parent < 0 ? bones[i].Position : RestPositions[parent] + Vector3.Transform(bones[i].Position, turns[parent]);
        }
        (Root, Hips, Waist, Chest) = (Find("root"), Find("Bip01"), Find("Bip01 Spine1"), Find("Bip01 Spine2"));
        (Neck, Head, Hat) = (Find("Bip01 Neck"), Find("Bip01 Head"), Find("Bip01 Xtra02_Hat"));
        Sides = [new GolferSide(this, "L", -1), new GolferSide(this, "R", 1)];
        LegScale = 1f + (RestPositions[Hips].Y - UsualHipHeight) / UsualLegLength;
    }

    public Bone[] Bones { get; }

    /// <summary>The joint positions at rest.</summary>
    public Vector3[] RestPositions { get; }

    public int Root { get; }

    public int Hips { get; }

    public int Waist { get; }

    public int Chest { get; }

    public int Neck { get; }

    public int Head { get; }

    public int Hat { get; }

    /// <summary>The golfer's own left and right.</summary>
    public GolferSide[] Sides { get; }

    /// <summary>How long the legs are; the usual ones are 1.</summary>
    public float LegScale { get; }

    /// <summary>The size of the whole golfer and of the club in these hands.</summary>
    public float Size => Bones[Root].Scale.X;

    public float ClubSize => Bones[Sides[0].Prop].Scale.X;

    public int Find(string name)
    {
        int bone = Array.FindIndex(Bones, other => other.Name == name);
        return bone >= 0 ? bone : throw new InvalidDataException($"a golfer needs the bone '{name}'");
    }
}
