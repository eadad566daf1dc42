namespace Engine;

/// <summary>The weights of one of a mesh's alternative shapes, such as a smile, during a clip.</summary>
public sealed record ShapeTrack(string Mesh, string Shape, float[] Times, float[] Weights)
{
    internal float At(float time)
    {
        int next = JointTrack.Next(Times, time);
        if (next == 0) return Weights[0];
        if (next == Times.Length) return Weights[^1];
        float fraction = (time - Times[next - 1]) / (Times[next] - Times[next - 1]);
        return Weights[next - 1] + (Weights[next] - Weights[next - 1]) * fraction;
    }
}
