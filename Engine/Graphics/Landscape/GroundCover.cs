using System.Numerics;

namespace Engine;

/// <summary>
/// Draws the ground, each piece with the detail that its distance requires and the simplest shader for what it shows. A software renderer
/// executes every part of a shader for every pixel, even parts without any effect there.
/// </summary>
sealed class GroundCover
{
    const float CloseDistance = 45f;

    /// <summary>The width of the strip inside the maps' edge, in metres, where the ground blends into the wild land.</summary>
    const float EdgeWidth = 13f;

    const GroundLook Played = GroundLook.Lawn | GroundLook.Green | GroundLook.Sand | GroundLook.Shore;

    readonly GroundChunk[] chunks;
    readonly Area[] areas;
    readonly GroundLook[] looks;
    readonly Dictionary<GroundLook, Material> materials = [];

    /// <summary>Too small to be seen.</summary>
    readonly Mesh invisibleMesh = new("speck", new Vertex[3], [0, 1, 2]);

    bool isPrepared;

    public GroundCover(LandscapeData data)
    {
        chunks = data.Ground;
        areas = Array.ConvertAll(chunks, static chunk => GetArea(chunk.Levels[^1]));
        looks = new GroundLook[chunks.Length];
        for (int i = 0; i < chunks.Length; i++) looks[i] = chunks[i].IsWild ? GroundLook.Wild : GetLook(chunks[i], areas[i], data);
    }

    static Area GetArea(Mesh mesh)
    {
        (Vector2 low, Vector2 high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (Vertex vertex in mesh.Vertices)
        {
            var point = new Vector2(vertex.Position.X, vertex.Position.Z);
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }
        return new Area(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    static GroundLook GetLook(GroundChunk chunk, Area area, LandscapeData data)
    {
        Area mapArea = data.Map;
        bool isAtEdge = area.X < mapArea.X + EdgeWidth || area.Y < mapArea.Y + EdgeWidth || area.Right > mapArea.Right - EdgeWidth
            || area.Top > mapArea.Top - EdgeWidth;
        return (isAtEdge ? GroundLook.Edge : GroundLook.None) | GetLies(area, data, GetLowestPoint(chunk.Levels[0]));
    }

    static float GetLowestPoint(Mesh mesh)
    {
        float lowest = float.MaxValue;
        foreach (Vertex vertex in mesh.Vertices) lowest = MathF.Min(lowest, vertex.Position.Y);
        return lowest;
    }

    /// <summary>
    /// The lies that an area's shader must draw. Each combination is a separate program, so there are only three: wild grass, fairways, and
    /// everything.
    /// </summary>
    static GroundLook GetLies(Area area, LandscapeData data, float lowest)
    {
        // The shader's own distances, with a margin for its soft edges.
        const float AtGreen = 2.4f, AtFairway = 5.6f, AtSand = 1.1f, AtWater = 4.5f, ShoreHeight = 0.62f;
        Vector4 nearest = data.GetDistancesToLies(area);
        if (nearest.X < AtGreen || nearest.Z < AtSand || nearest.W < AtWater && lowest < ShoreHeight) return Played;
        return nearest.Y < AtFairway ? GroundLook.Lawn : GroundLook.None;
    }

    public void Collect(View view, DrawQueue queue)
    {
        if (!isPrepared) Prepare(view, queue);
        for (int i = 0; i < chunks.Length; i++)
        {
            GroundChunk chunk = chunks[i];
            Sphere bounds = chunk.Levels[0].Bounds;
            if (!view.Sees(bounds)) continue;
            float distance = Vector3.Distance(bounds.Center, view.Eye) - bounds.Radius;
            int level = Math.Clamp((int)MathF.Round(MathF.Log2(GetStep(distance) / chunk.Step)), 0, chunk.Levels.Length - 1);
            Landscape.Add(chunk.Levels[level], materials[GetLook(view, distance, i)], view, queue);
        }
    }

    GroundLook GetLook(View view, float distance, int index)
    {
        if (looks[index] == GroundLook.Wild) return GroundLook.Wild;
        if (distance > CloseDistance && !view.HasShadowsAt(chunks[index].Levels[0].Bounds)) return GetFarLook(looks[index]);
        return GetNearLook(looks[index], ContactShadow.IsAnyIn(areas[index]));
    }

    static GroundLook GetFarLook(GroundLook look) => GroundLook.Far | ((look & GroundLook.Lawn) != 0 ? look | Played : look);

    /// <summary>Combines some cases to keep the number of programs low: golfers rarely come to the edge.</summary>
    static GroundLook GetNearLook(GroundLook look, bool hasSpots) => (look & GroundLook.Edge) != 0 ? look | Played | GroundLook.Spots
        : hasSpots ? look | GroundLook.Lawn | GroundLook.Spots : look;

    /// <summary>
    /// Draws an invisible mesh with each shader variant that the ground may need, because compiling one during a shot would interrupt it.
    /// </summary>
    void Prepare(View view, DrawQueue queue)
    {
        isPrepared = true;
        for (int i = 0; i < chunks.Length; i++)
        {
            Prepare(looks[i] == GroundLook.Wild ? GroundLook.Wild : GetFarLook(looks[i]));
            if (looks[i] == GroundLook.Wild) continue;
            Prepare(GetNearLook(looks[i], hasSpots: false));
            Prepare(GetNearLook(looks[i], hasSpots: true));

            void Prepare(GroundLook look)
            {
                if (materials.ContainsKey(look)) return;
                materials[look] = CreateMaterial(look);
                Landscape.Add(invisibleMesh, materials[look], view, queue);
            }
        }
    }

    static Material CreateMaterial(GroundLook look)
    {
        var material = new Material("Ground") { Order = 2100 };
        foreach (GroundLook part in Enum.GetValues<GroundLook>())
            if (part != GroundLook.None && look.HasFlag(part)) material.SetKeyword(part.ToString().ToUpperInvariant(), true);
        return material;
    }

    /// <summary>How many metres apart the ground's vertices may be at a distance.</summary>
    static float GetStep(float distance) => distance < 18f ? 1f : distance < 45f ? 2f : distance < 160f ? 4f : 8f;
}
