namespace Engine;

/// <summary>The weights of one of a mesh's alternative shapes, such as a smile, during a clip.</summary>
public sealed record ShapeTrack(string Mesh, string Shape, float[] Times, float[] Weights)
{
    internal float At(float time)
    {
        int nextKey = JointTrack.FindNextKey(Times, time);
        if (nextKey == 0) return Weights[0];
        if (nextKey == Times.Length) return Weights[^1];
        float fraction = (time - Times[nextKey - 1]) / (Times[nextKey] - Times[nextKey - 1]);
        return Weights[nextKey - 1] + (Weights[nextKey] - Weights[nextKey - 1]) * fraction;
    }
}
