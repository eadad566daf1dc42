using System.Numerics;

namespace Engine;

/// <summary>Where all joints of a model are, each seen from its parent.</summary>
sealed class Pose(int joints)
{
    public readonly Vector3[] Positions = new Vector3[joints];
    public readonly Quaternion[] Rotations = new Quaternion[joints];
    public readonly Vector3[] Scales = new Vector3[joints];

    public void Rest(Bone[] bones)
    {
        for (int i = 0; i < bones.Length; i++) (Positions[i], Rotations[i], Scales[i]) = (bones[i].Position, bones[i].Rotation, bones[i].Scale);
    }

    public void Take(Movement clip, float time)
    {
        foreach (JointTrack track in clip.Tracks)
        {
            Vector4 key = track.At(time);
            if (track.What == JointTrack.Kind.Turn) Rotations[track.Bone] = JointTrack.ToTurn(key);
            else if (track.What == JointTrack.Kind.Move) Positions[track.Bone] = new Vector3(key.X, key.Y, key.Z);
            else Scales[track.Bone] = new Vector3(key.X, key.Y, key.Z);
        }
    }

    public void Read(Transform[] joints)
    {
        for (int i = 0; i < joints.Length; i++) (Positions[i], Rotations[i], Scales[i]) = (joints[i].LocalPosition, joints[i].LocalRotation, joints[i].LocalScale);
    }

    /// <summary>Moves the joints to this pose, or part of the way from another.</summary>
    public void Write(Transform[] joints, Pose from, float share)
    {
        for (int i = 0; i < joints.Length; i++)
        {
            joints[i].LocalPosition = share >= 1f ? Positions[i] : Vector3.Lerp(from.Positions[i], Positions[i], share);
            joints[i].LocalRotation = share >= 1f ? Rotations[i] : Quaternion.Slerp(from.Rotations[i], Rotations[i], share);
            joints[i].LocalScale = Scales[i];
        }
    }
}
