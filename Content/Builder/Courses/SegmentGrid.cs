namespace Plumefrolic.Content;

/// <summary>
/// Knows for each cell of the map which segments of a long line may be the nearest, so that a search needn't try them all. Cells are
/// calculated on first use.
/// </summary>
sealed class SegmentGrid
{
    const double Cell = 8;
    const double HalfDiagonal = Cell * 0.70711;

    readonly Box area;
    readonly int columns;
    readonly int[]?[] cells;
    readonly int[] all;
    readonly Func<double, double, int, double> distance;
    readonly double steepness;

    /// <param name="distance">Gives the distance from a point to a segment.</param>
    /// <param name="steepness">How much that distance can change over a metre.</param>
    public SegmentGrid(Box area, int pieces, Func<double, double, int, double> distance, double steepness)
    {
        (this.area, this.distance, this.steepness) = (area, distance, steepness);
        columns = (int)((area.MaxX - area.MinX) / Cell) + 1;
        cells = new int[]?[columns * ((int)((area.MaxZ - area.MinZ) / Cell) + 1)];
        all = [.. Enumerable.Range(0, pieces)];
    }

    public int[] Near(double x, double z)
    {
        if (x < area.MinX || x > area.MaxX || z < area.MinZ || z > area.MaxZ) return all;
        (int column, int row) = ((int)((x - area.MinX) / Cell), (int)((z - area.MinZ) / Cell));
        return cells[row * columns + column] ??= Find(area.MinX + (column + 0.5) * Cell, area.MinZ + (row + 0.5) * Cell);
    }

    int[] Find(double middleX, double middleZ)
    {
        double[] distances = Array.ConvertAll(all, piece => distance(middleX, middleZ, piece));
        double max = distances.Min() + 2.001 * HalfDiagonal * steepness;
        return Array.FindAll(all, piece => distances[piece] <= max);
    }
}
