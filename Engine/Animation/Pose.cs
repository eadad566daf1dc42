using System.Numerics;

namespace Engine;

/// <summary>The positions, rotations and scales of a model's joints, each relative to its parent.</summary>
sealed class Pose(int joints)
{
    public readonly Vector3[] Positions = new Vector3[joints];
    public readonly Quaternion[] Rotations = new Quaternion[joints];
    public readonly Vector3[] Scales = new Vector3[joints];

    /// <summary>Takes the pose of a clip. Joints that it doesn't move are at rest.</summary>
    public void SetFromClip(Bone[] bones, ModelClip clip, float time)
    {
        for (int i = 0; i < bones.Length; i++)
            (Positions[i], Rotations[i], Scales[i]) = (bones[i].Position, bones[i].Rotation, bones[i].Scale);
        foreach (JointTrack track in clip.Tracks)
        {
            Vector4 key = track.At(time);
            if (track.Property == JointTrack.JointProperty.Rotation) Rotations[track.Bone] = key.AsQuaternion();
            else if (track.Property == JointTrack.JointProperty.Position) Positions[track.Bone] = key.AsVector3();
            else Scales[track.Bone] = key.AsVector3();
        }
    }

    public void CopyTo(Pose other)
    {
        Positions.CopyTo(other.Positions, 0);
        Rotations.CopyTo(other.Rotations, 0);
        Scales.CopyTo(other.Scales, 0);
    }

    /// <summary>Blends back towards another pose. Scales aren't blended, because they change abruptly.</summary>
    /// <param name="fraction">0 gives the other pose, 1 keeps this one.</param>
    public void BlendFrom(Pose other, float fraction)
    {
        for (int i = 0; i < Positions.Length; i++)
        {
            Positions[i] = Vector3.Lerp(other.Positions[i], Positions[i], fraction);
            Rotations[i] = Quaternion.Slerp(other.Rotations[i], Rotations[i], fraction);
        }
    }

    public void ApplyTo(Transform[] joints)
    {
        for (int i = 0; i < joints.Length; i++)
        {
            joints[i].LocalPosition = Positions[i];
            joints[i].LocalRotation = Rotations[i];
            joints[i].LocalScale = Scales[i];
        }
    }
}
