namespace Plumefrolic.Content;

/// <summary>A closed curve around a green, a lake, a bunker or the whole hole.</summary>
sealed class Outline
{
    const double RowHeight = 4;

    readonly double maxExactDistance;
    readonly SegmentGrid segments;

    /// <summary>The segments that cross each row of the bounding box.</summary>
    readonly int[][] segmentsByRow;

    /// <param name="maxExactDistance">Beyond this distance, the distance to the bounding box is accurate enough.</param>
    public Outline(Spot[] points, double step = 4, double maxExactDistance = Band.MaxExactDistance)
    {
        this.maxExactDistance = maxExactDistance;
        Points = Curve.Through([.. points.Select(point => new Spot(point.X, point.Z))], isClosed: true, step);
        Box = Box.Around(Points, 0);
        segments = new SegmentGrid(Box.Around(Points, Band.MaxExactDistance), Points.Length,
            (x, z, segment) => Math.Sqrt(SquaredDistanceToSegment(x, z, segment)),
            steepness: 1);
        segmentsByRow = new int[(int)((Box.MaxZ - Box.MinZ) / RowHeight) + 1][];
        for (int row = 0; row < segmentsByRow.Length; row++)
        {
            double from = Box.MinZ + row * RowHeight, to = from + RowHeight;
            bool CrossesRow(int segment) =>
                Math.Max(GetStart(segment).Z, Points[segment].Z) >= from && Math.Min(GetStart(segment).Z, Points[segment].Z) <= to;
            segmentsByRow[row] = [.. Enumerable.Range(0, Points.Length).Where(CrossesRow)];
        }
    }

    public Spot[] Points { get; }

    public Box Box { get; }

    /// <summary>The first point of a segment. Segments are numbered by their end points.</summary>
    Spot GetStart(int segment) => Points[segment > 0 ? segment - 1 : ^1];

    double SquaredDistanceToSegment(double x, double z, int segment) =>
        Nearest.To(x, z, GetStart(segment), Points[segment]).SquaredDistance;

    /// <summary>Metres to the curve, negative inside.</summary>
    /// <param name="limit">Distances beyond this needn't be exact, because something else is nearer.</param>
    public double Distance(double x, double z, double limit = double.MaxValue)
    {
        double outside = Box.Distance(x, z);
        if (outside > Math.Min(maxExactDistance, limit)) return outside;
        double nearest = double.MaxValue;
        foreach (int segment in segments.GetCandidates(x, z)) nearest = Math.Min(nearest, SquaredDistanceToSegment(x, z, segment));
        return outside == 0 && IsInside(x, z) ? -Math.Sqrt(nearest) : Math.Sqrt(nearest);
    }

    bool IsInside(double x, double z)
    {
        bool isInside = false;
        foreach (int segment in segmentsByRow[(int)((z - Box.MinZ) / RowHeight)])
        {
            (Spot a, Spot b) = (GetStart(segment), Points[segment]);
            if (a.Z > z != b.Z > z && x < a.X + (z - a.Z) / (b.Z - a.Z) * (b.X - a.X)) isInside = !isInside;
        }
        return isInside;
    }
}
