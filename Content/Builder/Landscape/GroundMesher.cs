using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Cuts the land into squares, smaller ones where players look closely, and meshes each at several levels of detail. Skirts hang from the
/// edges, so that the sky doesn't show between neighbours of different levels.
/// </summary>
sealed class GroundMesher(GroundPlan plan, GroundPainter painter)
{
    const float WorldSize = 4096f;
    const float MinSquareSize = 32f;
    const int Levels = 4;
    const int MinQuads = 4;

    /// <summary>The width of the mown strip beside a fairway, in metres.</summary>
    const float SemiRoughWidth = 5f;

    /// <summary>Within this distance of a tee, in metres, vertices store the distance from its middle line.</summary>
    const float TeeReach = 5f;

    /// <summary>How far the mesh may rise above the ground, in metres. More would hide a ball.</summary>
    const float MaxBuriedDepth = 0.05f;

    /// <summary>
    /// The width of the widest triangle in a hole's coarsest meshes, in metres: a vertex affects everything up to this distance.
    /// </summary>
    const float VertexReach = 24f;

    /// <summary>
    /// The width of the strip inside the maps' edge, in metres, where the ground shader blends into the vertices' colours.
    /// </summary>
    const float BorderWidth = 13f;

    /// <summary>The widest triangle on even ground, in metres. Vertices also carry the clouds' shadows.</summary>
    const float MaxTriangleWidth = 16f;

    readonly WildLand land = new(plan);

    readonly record struct Square(Vector2 Corner, float Size)
    {
        public Vector2 Center => Corner + new Vector2(Size / 2f);
    }

    public GroundChunk[] Build()
    {
        var squares = new List<Square>();
        Split(new Square(plan.PlayArea.Center - new Vector2(WorldSize / 2f), WorldSize), squares);
        return [.. squares.AsParallel().AsOrdered().Select(square => BuildChunk(square))];
    }

    void Split(Square square, List<Square> squares)
    {
        if (square.Size <= MinSquareSize || square.Size <= ChooseSize(square))
        {
            squares.Add(square);
            return;
        }
        float half = square.Size / 2f;
        for (int i = 0; i < 4; i++) Split(new Square(square.Corner + new Vector2(i & 1, i >> 1) * half, half), squares);
    }

    /// <summary>Squares near the hole are small, because each is drawn with the detail that its own distance requires.</summary>
    float ChooseSize(Square square)
    {
        float reach = square.Size * 0.72f;
        float outside = land.DistanceOutside(square.Center) - reach;
        if (outside > 40f) return 64f + (outside - 40f) * 1.1f;
        return IsNearPlay(square.Center, reach) ? MinSquareSize : 64f;
    }

    bool IsNearPlay(Vector2 center, float reach) =>
        MathF.Min(MathF.Min(plan.DistanceToFairway(center), plan.DistanceToSlide(center)) - 6f,
            MathF.Min(plan.DistanceToGreen(center), plan.DistanceToBunker(center)) - 3f) < reach
            || MathF.Abs(plan.DistanceToWater(center)) < reach + 3f;

    /// <summary>One metre at tees and bunkers, two in play, four elsewhere on the hole; less where the mesh would bury balls.</summary>
    float GetStep(Square square)
    {
        if (square.Size > 64f) return square.Size / (square.Size > 256f ? 12f : 8f);
        float reach = square.Size * 0.72f;
        if (MathF.Min(plan.DistanceToGreen(square.Center), plan.DistanceToBunker(square.Center)) < reach + 2.5f) return 1f;
        float step = IsNearPlay(square.Center, reach) ? 2f : 4f;
        while (step > 1f && land.DistanceOutside(square.Center) < reach && BuriesBalls(square, step)) step /= 2f;
        return step;
    }

    /// <summary>Whether the mesh would lie far above the ground halfway between two vertices.</summary>
    bool BuriesBalls(Square square, float step)
    {
        int columns = 2 * (int)(square.Size / step) + 1;
        var heights = new float[columns * columns];
        for (int i = 0; i < heights.Length; i++)
            heights[i] = land.HeightAt(square.Corner + new Vector2(i % columns, i / columns) * (step / 2f));
        for (int row = 0; row < columns; row += 2)
            for (int column = 1; column < columns; column += 2)
                if (IsBuried(row * columns + column, 1) || IsBuried(column * columns + row, columns)) return true;
        return false;

        bool IsBuried(int center, int offset) =>
            (heights[center - offset] + heights[center + offset]) / 2f - heights[center] > MaxBuriedDepth;
    }

    GroundChunk BuildChunk(Square square)
    {
        float step = GetStep(square);
        int quads = (int)(square.Size / step);
        Vector2 end = square.Corner + new Vector2(square.Size);
        bool isWild = square.Corner.X >= plan.MapArea.Right || square.Corner.Y >= plan.MapArea.Top || end.X <= plan.MapArea.X
            || end.Y <= plan.MapArea.Y;
        Vertex[] vertices = CreateVertices(square, quads, isWild);
        var levels = new List<Mesh>();
        for (int level = 0; level == 0 || level < Levels && quads >> level >= MinQuads; level++)
            levels.Add(CreateMesh(vertices, quads, 1 << level, step));
        return new GroundChunk(isWild, step, [.. levels]);
    }

    /// <summary>
    /// The vertices of the finest mesh of a square. An extra row of heights on each side gives the normals at the edges. Vertices only
    /// store what the shader reads: colours where no map reaches, and the mower's stripes near fairways.
    /// </summary>
    Vertex[] CreateVertices(Square square, int quads, bool isWild)
    {
        int columns = quads + 1;
        int paddedColumns = columns + 2;
        float step = square.Size / quads;
        const float MappedMargin = VertexReach + BorderWidth;
        Area mapped = new(plan.MapArea.X + MappedMargin, plan.MapArea.Y + MappedMargin, plan.MapArea.Width - 2f * MappedMargin,
            plan.MapArea.Height - 2f * MappedMargin);
        var heights = new float[paddedColumns * paddedColumns];
        for (int i = 0; i < heights.Length; i++)
            heights[i] = land.HeightAt(square.Corner + new Vector2(i % paddedColumns - 1, i / paddedColumns - 1) * step);
        var vertices = new Vertex[columns * columns];
        for (int i = 0; i < vertices.Length; i++)
        {
            (int column, int row) = (i % columns, i / columns);
            Vector2 point = square.Corner + new Vector2(column, row) * step;
            int center = (row + 1) * paddedColumns + column + 1;
            var normal = new Vector3(heights[center - 1] - heights[center + 1], 2f * step,
                heights[center - paddedColumns] - heights[center + paddedColumns]);
            vertices[i] = new Vertex(new Vector3(point.X, heights[center], point.Y), Vector3.Normalize(normal),
                isWild ? default : StripeCoordinates(point),
                mapped.Contains(point) ? default : painter.AverageColor(point, SampleWidth(point)));
        }
        return vertices;
    }

    /// <summary>
    /// The width of land that a vertex's colour covers. It follows the size of the squares but grows evenly, so that no edge between them
    /// shows.
    /// </summary>
    float SampleWidth(Vector2 point) => 16f + 0.16f * MathF.Max(land.DistanceOutside(point), 0f);

    /// <summary>The distance in metres from the middle line that the mower's stripes follow, and whether it belongs to a tee.</summary>
    Vector2 StripeCoordinates(Vector2 point) =>
        plan.DistanceToTee(point) < TeeReach ? new Vector2((float)plan.Tees.OffsetFromTee(point.X, point.Y), 1f)
        : new Vector2(plan.DistanceToFairway(point) < SemiRoughWidth + VertexReach ? plan.OffsetFromFairway(point) : 0f, 0f);

    /// <summary>At the shore, every vertex may be used at any level of detail, because wide triangles would block a brook.</summary>
    /// <param name="stride">1 takes every vertex, 2 every second one, and so on.</param>
    Mesh CreateMesh(Vertex[] vertices, int quads, int stride, float step)
    {
        var mesh = new MeshBuilder();
        float width = step * stride;
        GroundTolerance tolerance = GroundTolerance.ForWidth(width, isNear: stride == 1 && step <= 4f);
        int refinement = HasShore(vertices) ? stride : 1;
        stride /= refinement;
        int columns = quads / stride + 1;
        var net = new GroundNet(columns - 1, Math.Max((int)(MaxTriangleWidth / width), 1) * refinement, MeasureError);
        var vertexIndices = new int[columns * columns];
        Array.Fill(vertexIndices, -1);
        foreach ((int a, int b, int c) in net.Build()) mesh.Triangle(GetVertex(a), GetVertex(b), GetVertex(c));
        float depth = width * 0.5f + 0.3f;
        int last = columns - 1;
        AddSkirt(mesh, GetEdge(0, 1), depth, outwards: false);
        AddSkirt(mesh, GetEdge(last * columns, 1), depth, outwards: true);
        AddSkirt(mesh, GetEdge(0, columns), depth, outwards: true);
        AddSkirt(mesh, GetEdge(last, columns), depth, outwards: false);
        return mesh.Build();

        Vertex At(int point) => vertices[(point / columns * (quads + 1) + point % columns) * stride];

        float MeasureError(int skipped, int firstPoint, int secondPoint)
        {
            (Vertex a, Vertex middle, Vertex b) = (At(firstPoint), At(skipped), At(secondPoint));
            if (GroundTolerance.MovesShore(middle, a, b)) return 2f;
            if (skipped / columns % refinement != 0 || skipped % columns % refinement != 0) return 0f;
            return tolerance.MeasureError(middle, a, b, IsMown(a) || IsMown(middle) || IsMown(b));
        }

        int GetVertex(int point)
        {
            if (vertexIndices[point] < 0)
            {
                vertexIndices[point] = mesh.Vertices.Count;
                mesh.Vertices.Add(At(point));
            }
            return vertexIndices[point];
        }

        int[] GetEdge(int first, int indexStep) =>
            [.. Enumerable.Range(0, columns).Select(i => vertexIndices[first + i * indexStep]).Where(static number => number >= 0)];
    }

    /// <summary>Whether the square contains both land and water; all water lies at height 0.</summary>
    static bool HasShore(Vertex[] vertices) =>
        Array.Exists(vertices, static vertex => vertex.Position.Y < 0f) && Array.Exists(vertices, static vertex => vertex.Position.Y > 0f);

    /// <summary>Whether the mower's stripes are seen there.</summary>
    bool IsMown(in Vertex vertex)
    {
        var point = new Vector2(vertex.Position.X, vertex.Position.Z);
        return vertex.Uv != Vector2.Zero && MathF.Min(plan.DistanceToFairway(point), plan.DistanceToTee(point)) < 1f;
    }

    static void AddSkirt(MeshBuilder mesh, int[] edge, float depth, bool outwards)
    {
        int firstLower = mesh.Vertices.Count;
        foreach (int number in edge)
        {
            Vertex upper = mesh.Vertices[number];
            mesh.Vertex(upper.Position - new Vector3(0f, depth, 0f), upper.Normal, upper.Color, upper.Uv);
        }
        for (int i = 0; i < edge.Length - 1; i++)
        {
            if (outwards) mesh.Quad(edge[i], firstLower + i, firstLower + i + 1, edge[i + 1]);
            else mesh.Quad(edge[i + 1], firstLower + i + 1, firstLower + i, edge[i]);
        }
    }
}
