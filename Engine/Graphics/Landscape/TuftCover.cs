using System.Numerics;

namespace Engine;

/// <summary>
/// Places tufts of grass and flowers around the camera. Each has a fixed position and grows from nothing at the edge of the covered area,
/// so that nobody sees it appear or disappear. Tufts that would hide the ball stay lower.
/// </summary>
sealed class TuftCover
{
    const float MaxDistance = 24f;
    const float Spacing = 0.62f;

    readonly HeightGrid heights;
    readonly TuftMap tuftMap;
    readonly Material material;
    readonly Mesh?[] meshes;
    readonly PlantBatch[] batches;

    /// <summary>How high and, from the middle, how wide each kind grows.</summary>
    readonly (float Top, float Width)[] extents;

    Vector3 lastEye;
    Vector3 lastForward;
    Sphere? clearing;
    Vector3? visibleBall;

    public TuftCover(HeightGrid heights, TuftMap tuftMap, Material material)
    {
        (this.heights, this.tuftMap, this.material) = (heights, tuftMap, material);
        meshes = Array.ConvertAll(tuftMap.Kinds, kind => kind.Length == 0 ? null : Assets.Load<Mesh>("landscape/tuft-" + kind));
        batches = Array.ConvertAll(tuftMap.Kinds, _ => new PlantBatch());
        extents = Array.ConvertAll(meshes, GetExtent);
    }

    static (float Top, float Width) GetExtent(Mesh? mesh)
    {
        (float top, float width) = (0.01f, 0f);
        foreach (Vertex vertex in mesh?.Vertices ?? [])
            (top, width) =
                (MathF.Max(top, vertex.Position.Y), MathF.Max(width, new Vector2(vertex.Position.X, vertex.Position.Z).Length()));
        return (top, width);
    }

    /// <param name="newClearing">Nothing grows there.</param>
    /// <param name="ball">The lowest point of the ball, which must be visible.</param>
    public void Collect(View view, DrawQueue queue, Sphere? newClearing, Vector3? ball)
    {
        if (Vector3.DistanceSquared(view.Eye, lastEye) > 0.01f || Vector3.DistanceSquared(view.Forward, lastForward) > 1e-4f
            || newClearing != clearing || ball != visibleBall)
        {
            (clearing, visibleBall) = (newClearing, ball);
            Scatter(view);
        }
        for (int kind = 0; kind < batches.Length; kind++)
            if (batches[kind].Count > 0 && meshes[kind] is { } mesh)
                queue.Add(new DrawItem
                {
                    Mesh = mesh,
                    Part = mesh.GetPart(0),
                    Material = material,
                    Variant = ShaderVariant.Instanced,
                    ToWorld = Matrix4x4.Identity,
                    Plants = batches[kind],
                    Alpha = 1f,
                    ReceivesShadow = true,
                }, 0f);
    }

    void Scatter(View view)
    {
        (lastEye, lastForward) = (view.Eye, view.Forward);
        SightLine? sight = visibleBall is { } ball ? new SightLine(view.Eye, ball) : null;
        foreach (PlantBatch batch in batches) batch.Clear();
        (int left, int right) = ((int)MathF.Floor((view.Eye.X - MaxDistance) / Spacing), (int)((view.Eye.X + MaxDistance) / Spacing));
        (int near, int far) = ((int)MathF.Floor((view.Eye.Z - MaxDistance) / Spacing), (int)((view.Eye.Z + MaxDistance) / Spacing));
        for (int row = near; row <= far; row++)
            for (int column = left; column <= right; column++) AddTuft(view, column, row, sight);
    }

    void AddTuft(View view, int column, int row, SightLine? sight)
    {
        float x = (column + Noise.Hash(column, row, 1)) * Spacing;
        float z = (row + Noise.Hash(column, row, 2)) * Spacing;
        if (heights.IndexAt(x, z) is not { } square || tuftMap.KindIndices[square] is not (> 0 and var kind)) return;
        float distance = MathF.Sqrt((x - view.Eye.X) * (x - view.Eye.X) + (z - view.Eye.Z) * (z - view.Eye.Z));
        if (distance > MaxDistance || Noise.Hash(column, row, 5) < distance / MaxDistance * 0.6f) return;
        var foot = new Vector3(x, heights.At(x, z) - 0.01f, z);
        if (!view.Sees(new Sphere(foot, 0.7f)) || clearing is { } clearArea
            && Vector3.DistanceSquared(foot, clearArea.Center) < clearArea.Radius * clearArea.Radius) return;
        float size = (0.75f + 0.6f * Noise.Hash(column, row, 3)) * Blending.Smooth(MaxDistance, MaxDistance * 0.6f, distance);
        if (sight is { } sightLine) size = MathF.Min(size, sightLine.GetMaxHeight(foot, extents[kind].Width * size) / extents[kind].Top);
        if (size <= 0f) return;
        batches[kind].Add(new Plant(foot, size, Noise.Hash(column, row, 4) * 360f, Noise.Hash(column, row, 6)));
    }
}
