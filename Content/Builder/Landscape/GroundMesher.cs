using System.Numerics;
using Engine;

namespace Plumefrolic.Content;

/// <summary>
/// Cuts the land into squares, small ones where a player looks closely, and meshes each at three levels of detail. Skirts hang from the
/// edges, or the sky would show between neighbours of different levels.
/// </summary>
sealed class GroundMesher(GroundPlan plan, GroundPainter painter, Area map)
{
    const float WorldSize = 4096f;
    const float SmallestSquare = 16f;

    static readonly int[] Fineness = [16, 8, 4];

    readonly WildLand land = new(plan);

    readonly record struct Square(Vector2 Corner, float Size)
    {
        public Vector2 Center => Corner + new Vector2(Size / 2f);
    }

    public GroundChunk[] Build()
    {
        var squares = new List<Square>();
        Split(new Square(plan.Playing.Center - new Vector2(WorldSize / 2f), WorldSize), squares);
        return squares.AsParallel().AsOrdered()
            .GroupBy(square => ChunkOf(square))
            .Select(chunk => new GroundChunk(IsWild(chunk.Key), [.. Enumerable.Range(0, chunk.Key.Size > 64f ? 1 : Fineness.Length).Select(level => Join(chunk, level))]))
            .ToArray();
    }

    void Split(Square square, List<Square> squares)
    {
        if (square.Size <= SmallestSquare || square.Size <= WantedSize(square))
        {
            squares.Add(square);
            return;
        }
        float half = square.Size / 2f;
        for (int i = 0; i < 4; i++) Split(new Square(square.Corner + new Vector2(i & 1, i >> 1) * half, half), squares);
    }

    /// <summary>Sixteen quads a side give 1 m at tees and bunkers, 2 m where the game is played, 4 m elsewhere on the hole.</summary>
    float WantedSize(Square square)
    {
        Vector2 center = square.Center;
        float reach = square.Size * 0.72f;
        float outside = land.Outside(center) - reach;
        if (outside > 40f) return 64f + (outside - 40f) * 1.1f;
        float close = MathF.Min(plan.Green(center), plan.Bunker(center)) - reach;
        if (close < 2.5f) return SmallestSquare;
        bool played = plan.Fairway(center) - reach < 6f || MathF.Abs(plan.Water(center)) - reach < 3f;
        return played ? 32f : 64f;
    }

    static (float Size, int X, int Z) ChunkOf(Square square)
    {
        float size = square.Size <= 32f ? 32f : square.Size <= 64f ? 64f : square.Size <= 128f ? 256f : 1024f;
        return (size, (int)MathF.Floor(square.Corner.X / size), (int)MathF.Floor(square.Corner.Y / size));
    }

    bool IsWild((float Size, int X, int Z) chunk)
    {
        (float left, float near) = (chunk.X * chunk.Size, chunk.Z * chunk.Size);
        return left >= map.Right || near >= map.Top || left + chunk.Size <= map.X || near + chunk.Size <= map.Y;
    }

    Mesh Join(IEnumerable<Square> squares, int level)
    {
        var mesh = new MeshBuilder();
        foreach (Square square in squares) Add(mesh, square, square.Size > 64f ? square.Size > 256f ? 12 : 8 : Fineness[level]);
        return mesh.Build();
    }

    void Add(MeshBuilder mesh, Square square, int quads)
    {
        int first = mesh.Vertices.Count;
        float step = square.Size / quads;
        int columns = quads + 1;
        for (int row = 0; row < columns; row++)
            for (int column = 0; column < columns; column++)
            {
                Vector2 place = square.Corner + new Vector2(column, row) * step;
                Vector3 point = Point(place);
                Vector3 normal = Normal(place, MathF.Max(0.35f, step * 0.6f));
                mesh.Vertex(point, normal, painter.At(place, steepness: 0f), new Vector2(plan.BesideFairway(place), 0f));
            }
        for (int row = 0; row < quads; row++)
            for (int column = 0; column < quads; column++)
            {
                int corner = first + row * columns + column;
                // Diagonals that alternate keep ridges from looking like saws.
                if ((row + column & 1) == 0) mesh.Quad(corner, corner + columns, corner + columns + 1, corner + 1);
                else mesh.Quad(corner + 1, corner, corner + columns, corner + columns + 1);
            }
        float depth = square.Size * 0.034f + 0.22f;
        AddSkirt(mesh, first, 1, columns, depth, outwards: false);
        AddSkirt(mesh, first + quads * columns, 1, columns, depth, outwards: true);
        AddSkirt(mesh, first, columns, columns, depth, outwards: true);
        AddSkirt(mesh, first + quads, columns, columns, depth, outwards: false);
    }

    Vector3 Point(Vector2 place) => new(place.X, land.Height(place), place.Y);

    Vector3 Normal(Vector2 place, float reach)
    {
        float across = land.Height(place - Vector2.UnitX * reach) - land.Height(place + Vector2.UnitX * reach);
        float along = land.Height(place - Vector2.UnitY * reach) - land.Height(place + Vector2.UnitY * reach);
        return Vector3.Normalize(new Vector3(across, 2f * reach, along));
    }

    static void AddSkirt(MeshBuilder mesh, int first, int stride, int count, float depth, bool outwards)
    {
        int hem = mesh.Vertices.Count;
        for (int i = 0; i < count; i++)
        {
            Vertex edge = mesh.Vertices[first + i * stride];
            mesh.Vertex(edge.Position - new Vector3(0f, depth, 0f), edge.Normal, edge.Color, edge.Uv);
        }
        for (int i = 0; i < count - 1; i++)
        {
            (int left, int right) = (first + i * stride, first + (i + 1) * stride);
            if (outwards) mesh.Quad(left, hem + i, hem + i + 1, right);
            else mesh.Quad(right, hem + i + 1, hem + i, left);
        }
    }
}
