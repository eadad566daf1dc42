namespace Plumefrolic.Content;

/// <summary>A closed curve around a green, a lake, a bunker or the whole hole.</summary>
sealed class Outline
{
    const double RowHeight = 4;

    readonly double far;
    readonly SegmentGrid map;

    /// <summary>The segments that cross each row of the bounding box.</summary>
    readonly int[][] rows;

    /// <param name="far">Beyond this distance, the distance to the bounding box is accurate enough.</param>
    public Outline(Spot[] points, double step = 4, double far = Band.Far)
    {
        this.far = far;
        Points = Curve.Through([.. points.Select(point => new Spot(point.X, point.Z))], closed: true, step);
        Box = Box.Around(Points, 0);
        map = new SegmentGrid(Box.Around(Points, Band.Far), Points.Length, (x, z, piece) => Math.Sqrt(SquaredDistanceToPiece(x, z, piece)),
            steepness: 1);
        rows = new int[(int)((Box.MaxZ - Box.MinZ) / RowHeight) + 1][];
        for (int row = 0; row < rows.Length; row++)
        {
            double from = Box.MinZ + row * RowHeight, to = from + RowHeight;
            bool Reaches(int piece) => Math.Max(Start(piece).Z, Points[piece].Z) >= from && Math.Min(Start(piece).Z, Points[piece].Z) <= to;
            rows[row] = [.. Enumerable.Range(0, Points.Length).Where(Reaches)];
        }
    }

    public Spot[] Points { get; }

    public Box Box { get; }

    /// <summary>The first point of a segment. Segments are numbered by their end points.</summary>
    Spot Start(int piece) => Points[piece > 0 ? piece - 1 : ^1];

    double SquaredDistanceToPiece(double x, double z, int piece) => Nearest.To(x, z, Start(piece), Points[piece]).Squared;

    /// <summary>Metres to the curve, negative inside.</summary>
    /// <param name="limit">Distances beyond this needn't be exact, because something else is nearer.</param>
    public double Distance(double x, double z, double limit = double.MaxValue)
    {
        double outside = Box.Distance(x, z);
        if (outside > Math.Min(far, limit)) return outside;
        double nearest = double.MaxValue;
        foreach (int piece in map.Near(x, z)) nearest = Math.Min(nearest, SquaredDistanceToPiece(x, z, piece));
        return outside == 0 && IsInside(x, z) ? -Math.Sqrt(nearest) : Math.Sqrt(nearest);
    }

    bool IsInside(double x, double z)
    {
        bool inside = false;
        foreach (int piece in rows[(int)((z - Box.MinZ) / RowHeight)])
        {
            (Spot a, Spot b) = (Start(piece), Points[piece]);
            if (a.Z > z != b.Z > z && x < a.X + (z - a.Z) / (b.Z - a.Z) * (b.X - a.X)) inside = !inside;
        }
        return inside;
    }
}
