namespace Engine;

/// <summary>How much of another form, such as a smile, a mesh takes on during a clip.</summary>
public sealed record ShapeTrack(string Mesh, string Shape, float[] Times, float[] Weights)
{
    internal float At(float time)
    {
        int next = JointTrack.Next(Times, time);
        if (next == 0) return Weights[0];
        if (next == Times.Length) return Weights[^1];
        float share = (time - Times[next - 1]) / (Times[next] - Times[next - 1]);
        return Weights[next - 1] + (Weights[next] - Weights[next - 1]) * share;
    }
}
