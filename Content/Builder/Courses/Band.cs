namespace Plumefrolic.Content;

/// <summary>A line with a width, which may change along it: a fairway, a stream, a path. Its ends are round.</summary>
sealed class Band
{
    /// <summary>Beyond this distance, the distance to the bounding box is accurate enough.</summary>
    public const double MaxExactDistance = 45;

    readonly Box box;
    readonly SegmentGrid segments;

    public Band(Spot[] points, double? halfWidth = null, double step = 5)
    {
        Points = Curve.Through([.. points.Select(point => point with { Extra = halfWidth ?? point.Extra })], isClosed: false, step);
        double widest = Points.Max(point => point.Extra!.Value), narrowing = 0;
        for (int i = 1; i < Points.Length; i++)
        {
            double change = Math.Abs(Points[i].Extra!.Value - Points[i - 1].Extra!.Value);
            narrowing = Math.Max(narrowing, change / Math.Max(Points[i].DistanceTo(Points[i - 1]), 0.01));
        }
        box = Box.Around(Points, widest);
        segments = new SegmentGrid(Box.Around(Points, widest + MaxExactDistance), Points.Length - 1, DistanceToSegment, 1 + narrowing);
    }

    /// <summary>The points of the middle line. The extra value of each is half of the width there.</summary>
    public Spot[] Points { get; }

    double DistanceToSegment(double x, double z, int segment)
    {
        (Spot a, Spot b) = (Points[segment], Points[segment + 1]);
        Nearest nearest = Nearest.To(x, z, a, b);
        return Math.Sqrt(nearest.SquaredDistance) - a.Extra!.Value - (b.Extra!.Value - a.Extra.Value) * nearest.Fraction;
    }

    /// <summary>Metres to the edge, negative inside.</summary>
    /// <param name="limit">Distances beyond this needn't be exact, because something else is nearer.</param>
    public double Distance(double x, double z, double limit = double.MaxValue)
    {
        double outside = box.Distance(x, z);
        if (outside > Math.Min(MaxExactDistance, limit)) return outside;
        double nearest = double.MaxValue;
        foreach (int segment in segments.GetCandidates(x, z)) nearest = Math.Min(nearest, DistanceToSegment(x, z, segment));
        return nearest;
    }
}
