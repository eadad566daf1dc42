namespace Plumefrolic;

/// <summary>Tells the material of a skinned mesh how far it extends, so that its colours can change towards the tips.</summary>
public sealed class BlendTextureByHeight : Component
{
    /// <summary>Half the mesh's width at rest, in metres.</summary>
    public const string Height = "_Height";

    protected override void OnEnabled()
    {
        if (Object.Get<SkinnedRenderer>() is not { Mesh: { VertexCount: > 0 } mesh } renderer) return;
        ReadOnlySpan<Vertex> vertices = mesh.Vertices.AsSpan(0, mesh.VertexCount);
        (float low, float high) = (float.MaxValue, float.MinValue);
        foreach (ref readonly Vertex vertex in vertices)
            (low, high) = (MathF.Min(low, vertex.Position.X), MathF.Max(high, vertex.Position.X));
        foreach (Material material in renderer.Materials) material.SetFloat(Height, (high - low) / 2f);
    }
}
