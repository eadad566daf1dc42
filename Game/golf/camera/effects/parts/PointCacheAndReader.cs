using System.Numerics;

namespace Plumefrolic;

/// <summary>Animates every vertex of its mesh from a file, for cloth, water and whatever else bones can't move.</summary>
public sealed class PointCacheAndReader : Component
{
    const float FramesPerSecond = 24f;

    /// <summary>The paths of the animation files.</summary>
    public string[] cacheFile = [];

    PointCacheFile? pcFile;
    Mesh? mesh;
    float timeMeasure = 1f / FramesPerSecond;
    float secondsSinceFrame;
    int curFrame;

    /// <param name="aniindex">The animation's index. An invalid one keeps the current animation.</param>
    public void Init(int aniindex, float speed)
    {
        if (aniindex >= 0 && aniindex < cacheFile.Length && Assets.FindFile(cacheFile[aniindex]) is { } file
            && PointCacheFile.Read(file.ReadBytes()) is { } newFile)
            pcFile = newFile;
        timeMeasure = 1f / FramesPerSecond / speed;
        secondsSinceFrame = 0f;
        if (curFrame >= pcFile?.numSamples) curFrame = 0;
        if (mesh is null && Object.Get<MeshRenderer>() is { Mesh: { } originalMesh } renderer)
            renderer.Mesh = mesh = new Mesh(originalMesh.Name, [.. originalMesh.Vertices], originalMesh.Indices)
            {
                Parts = originalMesh.Parts
            };
    }

    protected override void OnFrame() => UpdateTime(Clock.Delta);

    /// <summary>Advances by one frame of the animation at most, however long the game's own frame took.</summary>
    public void UpdateTime(float runtime)
    {
        secondsSinceFrame += runtime;
        if (secondsSinceFrame <= timeMeasure) return;
        secondsSinceFrame = 0f;
        if (mesh is null || pcFile is not { numSamples: > 0 } file) return;
        ReadOnlySpan<Vector3> positions = file.Sample(curFrame);
        for (int i = 0; i < Math.Min(positions.Length, mesh.VertexCount); i++) mesh.Vertices[i].Position = positions[i];
        RecalculateNormals(mesh);
        mesh.MarkChanged();
        curFrame = (curFrame + 1) % file.numSamples;
    }

    static void RecalculateNormals(Mesh mesh)
    {
        Vertex[] vertices = mesh.Vertices;
        for (int i = 0; i < mesh.VertexCount; i++) vertices[i].Normal = Vector3.Zero;
        for (int i = 0; i + 2 < mesh.IndexCount; i += 3)
        {
            ref Vertex a = ref vertices[mesh.Indices[i]], b = ref vertices[mesh.Indices[i + 1]], c = ref vertices[mesh.Indices[i + 2]];
            Vector3 normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            a.Normal += normal;
            b.Normal += normal;
            c.Normal += normal;
        }
        for (int i = 0; i < mesh.VertexCount; i++) vertices[i].Normal = BallMaths.Unit(vertices[i].Normal);
    }
}
