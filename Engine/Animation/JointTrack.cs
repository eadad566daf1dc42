using System.Numerics;

namespace Engine;

/// <summary>How one value of one bone changes during a clip.</summary>
/// <param name="Keys">One for each time; the fourth number counts only for rotations.</param>
public sealed record JointTrack(JointTrack.JointProperty Property, int Bone, float[] Times, Vector4[] Keys)
{
    public enum JointProperty : byte
    {
        Position,
        Rotation,

        /// <summary>Scales jump from key to key, because they swap an open hand for a closed one.</summary>
        Scale,
    }

    internal Vector4 At(float time)
    {
        int nextKey = FindNextKey(Times, time);
        if (nextKey == 0) return Keys[0];
        Vector4 from = Keys[nextKey - 1];
        if (nextKey == Times.Length || Property == JointProperty.Scale) return from;
        float fraction = (time - Times[nextKey - 1]) / (Times[nextKey] - Times[nextKey - 1]);
        if (Property == JointProperty.Position) return Vector4.Lerp(from, Keys[nextKey], fraction);
        return Quaternion.Slerp(from.AsQuaternion(), Keys[nextKey].AsQuaternion(), fraction).AsVector4();
    }

    /// <summary>The index of the first key after a time.</summary>
    internal static int FindNextKey(float[] times, float time)
    {
        int found = Array.BinarySearch(times, time);
        return found >= 0 ? found + 1 : ~found;
    }
}
