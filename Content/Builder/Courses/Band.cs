namespace Plumefrolic.Content;

/// <summary>A line with a width, which may change along it: a fairway, a stream, a path. Its ends are round.</summary>
sealed class Band
{
    const double Far = 45;

    readonly Box box;
    readonly double[] lengths;

    public Band(Spot[] points, double? halfWidth = null, double step = 5)
    {
        Points = Curve.Through([.. points.Select(point => point with { Extra = halfWidth ?? point.Extra })], closed: false, step);
        box = Box.Around(Points, Points.Max(point => point.Extra!.Value));
        lengths = new double[Points.Length];
        for (int i = 1; i < Points.Length; i++) lengths[i] = lengths[i - 1] + Points[i].DistanceTo(Points[i - 1]);
    }

    public Spot[] Points { get; }

    /// <summary>Metres to the edge, negative inside.</summary>
    public double Distance(double x, double z)
    {
        double outside = box.Distance(x, z);
        return outside > Far ? outside : Find(x, z).Distance;
    }

    /// <summary>The distance to the edge, and the place measured along the middle and to its left.</summary>
    public (double Distance, double Along, double Beside) Find(double x, double z)
    {
        (double Distance, double Along, double Beside) best = (1e9, 0, 0);
        for (int i = 0; i + 1 < Points.Length; i++)
        {
            Spot a = Points[i], b = Points[i + 1];
            Nearest near = Nearest.To(x, z, a, b);
            double middle = Math.Sqrt(near.Squared);
            double distance = middle - a.Extra!.Value - (b.Extra!.Value - a.Extra.Value) * near.Along;
            if (distance < best.Distance)
                best = (distance, lengths[i] + (lengths[i + 1] - lengths[i]) * near.Along, Math.CopySign(middle, near.Side));
        }
        return best;
    }
}
