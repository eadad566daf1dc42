using System.Numerics;

namespace Engine;

/// <summary>How one value of one bone changes during a clip.</summary>
/// <param name="Keys">One for each time; the fourth number counts only for rotations.</param>
public sealed record JointTrack(JointTrack.Kind What, int Bone, float[] Times, Vector4[] Keys)
{
    public enum Kind : byte
    {
        Move,
        Turn,

        /// <summary>Scales jump from key to key, because they swap an open hand for a closed one.</summary>
        Size,
    }

    internal Vector4 At(float time)
    {
        int next = Next(Times, time);
        if (next == 0) return Keys[0];
        Vector4 from = Keys[next - 1];
        if (next == Times.Length || What == Kind.Size) return from;
        float fraction = (time - Times[next - 1]) / (Times[next] - Times[next - 1]);
        if (What == Kind.Move) return Vector4.Lerp(from, Keys[next], fraction);
        return Quaternion.Slerp(from.AsQuaternion(), Keys[next].AsQuaternion(), fraction).AsVector4();
    }

    /// <summary>The index of the first key after a time.</summary>
    internal static int Next(float[] times, float time)
    {
        int found = Array.BinarySearch(times, time);
        return found >= 0 ? found + 1 : ~found;
    }
}
