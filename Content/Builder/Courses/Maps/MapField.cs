using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>Values sampled every few units of a map, and smooth outlines of the areas below or above a level.</summary>
sealed class MapField
{
    public const int Step = 4;
    public const int Columns = MapFrame.Width / Step + 1 + 2 * Margin;
    public const int Rows = MapFrame.Height / Step + 1 + 2 * Margin;
    const int Margin = 2;

    readonly float[] values = new float[Columns * Rows];

    public MapField(Func<int, int, double> getValue) =>
        Parallel.For(0, Rows, row =>
        {
            for (int column = 0; column < Columns; column++) values[row * Columns + column] = (float)getValue(column, row);
        });

    public MapField(MapFrame frame, Func<Spot, double> getValue) : this((column, row) => getValue(GetPlace(frame, column, row)))
    {
    }

    public static Spot GetPlace(MapFrame frame, int column, int row) => frame.ToGround((column - Margin) * Step, (row - Margin) * Step);

    /// <summary>Beyond the edge, the value at the edge.</summary>
    public float this[int column, int row] => values[Math.Clamp(row, 0, Rows - 1) * Columns + Math.Clamp(column, 0, Columns - 1)];

    /// <param name="minArea">The smallest area to include, in square units.</param>
    public SKPath Below(float level, float minArea = 0f) => Trace(value => value - level, minArea);

    public SKPath Above(float level, float minArea = 0f) => Trace(value => level - value, minArea);

    /// <summary>A point where an outline crosses the line from a grid point to its right or lower neighbour.</summary>
    readonly record struct Crossing(int Column, int Row, bool IsVertical);

    SKPath Trace(Func<float, float> depth, float minArea)
    {
        Dictionary<Crossing, Crossing> next = FindOutlines(depth);
        using var path = new SKPathBuilder();
        while (next.Count > 0)
        {
            var ring = new List<SKPoint>();
            for (Crossing crossing = next.Keys.First(); next.Remove(crossing, out Crossing following); crossing = following)
                ring.Add(GetPoint(crossing, depth));
            if (GetArea(ring) >= minArea) AddSmoothed(path, ring);
        }
        return path.Detach();
    }

    /// <summary>Each crossing with the one that follows it on the outline.</summary>
    Dictionary<Crossing, Crossing> FindOutlines(Func<float, float> depth)
    {
        Dictionary<Crossing, Crossing> next = [];
        Span<bool> inside = stackalloc bool[4];
        for (int row = -1; row < Rows; row++)
        {
            for (int column = -1; column < Columns; column++)
            {
                (inside[0], inside[1]) = (IsInside(column, row), IsInside(column + 1, row));
                (inside[3], inside[2]) = (IsInside(column, row + 1), IsInside(column + 1, row + 1));
                for (int corner = 0; corner < 4; corner++)
                {
                    if (!inside[corner] || inside[(corner + 1) % 4]) continue;
                    int start = corner;
                    while (inside[start]) start = (start + 3) % 4;
                    next[GetSide(column, row, corner)] = GetSide(column, row, start);
                }
            }
        }
        return next;

        bool IsInside(int column, int row) => column is >= 0 and < Columns && row is >= 0 and < Rows && depth(this[column, row]) < 0f;
    }

    /// <summary>The sides of a square, clockwise from the upper one.</summary>
    static Crossing GetSide(int column, int row, int side) => side switch
    {
        0 => new Crossing(column, row, false),
        1 => new Crossing(column + 1, row, true),
        2 => new Crossing(column, row + 1, false),
        _ => new Crossing(column, row, true),
    };

    SKPoint GetPoint(Crossing crossing, Func<float, float> depth)
    {
        float from = depth(this[crossing.Column, crossing.Row]), to = crossing.IsVertical ? depth(this[crossing.Column, crossing.Row + 1])
            : depth(this[crossing.Column + 1, crossing.Row]);
        float fraction = from == to ? 0f : Math.Clamp(from / (from - to), 0f, 1f);
        float x = crossing.Column + (crossing.IsVertical ? 0f : fraction), y = crossing.Row + (crossing.IsVertical ? fraction : 0f);
        return new SKPoint((x - Margin) * Step, (y - Margin) * Step);
    }

    static float GetArea(List<SKPoint> ring)
    {
        float doubleArea = 0f;
        for (int i = 0; i < ring.Count; i++)
            doubleArea += ring[i].X * ring[(i + 1) % ring.Count].Y - ring[i].Y * ring[(i + 1) % ring.Count].X;
        return MathF.Abs(doubleArea) / 2f;
    }

    /// <summary>Rounds the corners off: the path runs through the middles between the points.</summary>
    static void AddSmoothed(SKPathBuilder path, List<SKPoint> ring)
    {
        if (ring.Count < 4) return;
        path.MoveTo(Middle(ring[^1], ring[0]));
        for (int i = 0; i < ring.Count; i++) path.QuadTo(ring[i], Middle(ring[i], ring[(i + 1) % ring.Count]));
        path.Close();
    }

    static SKPoint Middle(SKPoint a, SKPoint b) => new((a.X + b.X) / 2f, (a.Y + b.Y) / 2f);
}
