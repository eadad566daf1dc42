using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Builds rows of hedges on fields whose plants stand in rows, such as tea.</summary>
sealed class HedgeRowMesher(GroundPlan plan)
{
    const float RowSpacing = 3.1f;
    const float PointSpacing = 2.8f;
    const int MinHedgePoints = 4;

    /// <summary>The cross-section of a hedge: metres from its middle, metres above the ground, and brightness.</summary>
    static readonly (float Offset, float Height, float Brightness)[] Profile =
        [(-0.95f, -0.2f, 0f), (-0.78f, 0.5f, 0.55f), (0f, 0.85f, 0.85f), (0.78f, 0.5f, 0.55f), (0.95f, -0.2f, 0f)];

    public IEnumerable<Mesh> Build() => plan.Meadows.Where(field => field.Rows is not null).Select(Build);

    Mesh Build(HoleFile.Meadow field)
    {
        var mesh = new MeshBuilder();
        var edge = new Outline(field.Edge);
        Color[] colors = plan.Palette[field.Of];
        (float sin, float cos) = MathF.SinCos((float)field.Rows!.Value * MathF.PI / 180f);
        Vector2 along = new(sin, cos), across = new(cos, -sin);
        Box box = edge.Box;
        var center = new Vector2((float)(box.MinX + box.MaxX) / 2f, (float)(box.MinZ + box.MaxZ) / 2f);
        float radius = new Vector2((float)(box.MaxX - box.MinX), (float)(box.MaxZ - box.MinZ)).Length() / 2f;
        var hedge = new List<Vector2>();
        for (float row = -radius; row < radius; row += RowSpacing)
            for (float distance = -radius; distance < radius + PointSpacing; distance += PointSpacing)
            {
                Vector2 point = center + across * row + along * distance;
                if (distance < radius && edge.Distance(point.X, point.Y) < -1 && IsFree(point))
                {
                    hedge.Add(point);
                    continue;
                }
                if (hedge.Count >= MinHedgePoints) AddHedge(mesh, hedge, across, colors);
                hedge.Clear();
            }
        return mesh.Build(field.Of);
    }

    bool IsFree(Vector2 point) => plan.DistanceToFairway(point) > 4f && plan.DistanceToGreen(point) > 5f
        && plan.DistanceToBunker(point) > 2f && plan.DistanceToWater(point) > 2f
        && plan.DistanceToPath(point) > 1.2f;

    void AddHedge(MeshBuilder mesh, List<Vector2> hedge, Vector2 across, Color[] colors)
    {
        for (int i = 0; i < hedge.Count; i++)
        {
            float chance = Noise.Hash((int)(hedge[i].X * 10f), (int)(hedge[i].Y * 10f), 3);
            float scale = i == 0 || i == hedge.Count - 1 ? 0.35f : 0.85f + 0.35f * chance;
            int firstVertex = mesh.Vertices.Count;
            foreach ((float offset, float height, float brightness) in Profile)
            {
                Vector2 point = hedge[i] + across * offset * scale;
                Vector3 normal = Vector3.Normalize(new Vector3(across.X * offset, 0.3f + height, across.Y * offset));
                Color color = Color.Lerp(colors[2], colors[1], brightness * (0.7f + 0.3f * scale));
                mesh.Vertex(new Vector3(point.X, plan.HeightAt(point) + height * scale, point.Y), normal, color);
            }
            if (i == 0) continue;
            for (int side = firstVertex; side < firstVertex + Profile.Length - 1; side++)
                mesh.Quad(side - Profile.Length, side, side + 1, side + 1 - Profile.Length);
        }
    }
}
