using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Speeds up millions of distance queries during baking: far from an object, the distance from the middle of a four-metre square is
/// accurate enough.
/// </summary>
sealed class DistanceField
{
    const float CellSize = 4f;
    const float MaxExactDistance = 22f;

    readonly Func<double, double, double> computeDistance;
    readonly Area area;
    readonly int columns;
    readonly float[] cellDistances;

    public DistanceField(Func<double, double, double> computeDistance, Area area)
    {
        (this.computeDistance, this.area) = (computeDistance, area);
        columns = (int)(area.Width / CellSize) + 1;
        cellDistances = new float[columns * ((int)(area.Height / CellSize) + 1)];
        Parallel.For(0, cellDistances.Length, i =>
            cellDistances[i] = (float)computeDistance(area.X + (i % columns + 0.5) * CellSize, area.Y + (i / columns + 0.5) * CellSize));
    }

    public float At(Vector2 point)
    {
        if (area.Contains(point))
        {
            float distance = cellDistances[(int)((point.Y - area.Y) / CellSize) * columns + (int)((point.X - area.X) / CellSize)];
            if (MathF.Abs(distance) > MaxExactDistance) return distance;
        }
        return (float)computeDistance(point.X, point.Y);
    }
}
