namespace Plumefrolic.Content;

/// <summary>
/// Knows for each cell of the map which segments of a long line may be the nearest, so that a search needn't try them all. Cells are
/// calculated on first use.
/// </summary>
sealed class SegmentGrid
{
    const double CellSize = 8;
    const double HalfDiagonal = CellSize * 0.70711;

    readonly Box area;
    readonly int columns;
    readonly int[]?[] cells;
    readonly int[] allSegments;
    readonly Func<double, double, int, double> distance;
    readonly double steepness;

    /// <param name="distance">Gives the distance from a point to a segment.</param>
    /// <param name="steepness">How much that distance can change over a metre.</param>
    public SegmentGrid(Box area, int segmentCount, Func<double, double, int, double> distance, double steepness)
    {
        (this.area, this.distance, this.steepness) = (area, distance, steepness);
        columns = (int)((area.MaxX - area.MinX) / CellSize) + 1;
        cells = new int[]?[columns * ((int)((area.MaxZ - area.MinZ) / CellSize) + 1)];
        allSegments = [.. Enumerable.Range(0, segmentCount)];
    }

    public int[] GetCandidates(double x, double z)
    {
        if (x < area.MinX || x > area.MaxX || z < area.MinZ || z > area.MaxZ) return allSegments;
        (int column, int row) = ((int)((x - area.MinX) / CellSize), (int)((z - area.MinZ) / CellSize));
        return cells[row * columns + column] ??= FindCandidates(area.MinX + (column + 0.5) * CellSize, area.MinZ + (row + 0.5) * CellSize);
    }

    int[] FindCandidates(double centerX, double centerZ)
    {
        double[] distances = Array.ConvertAll(allSegments, segment => distance(centerX, centerZ, segment));
        double maxDistance = distances.Min() + 2.001 * HalfDiagonal * steepness;
        return Array.FindAll(allSegments, segment => distances[segment] <= maxDistance);
    }
}
