namespace Plumefrolic.Content;

/// <summary>Smooth curves through points, and distances to them.</summary>
static class Curve
{
    /// <summary>A uniform Catmull-Rom curve, cut into pieces of about the given length.</summary>
    public static Spot[] Through(IReadOnlyList<Spot> points, bool isClosed, double step)
    {
        int count = points.Count;
        if (count < 3 && !isClosed) return [.. points];
        var curve = new List<Spot>();
        for (int i = 0; i < (isClosed ? count : count - 1); i++)
        {
            (Spot a, Spot b, Spot c, Spot d) = (PointAt(i - 1), PointAt(i), PointAt(i + 1), PointAt(i + 2));
            int pieces = Math.Max(3, (int)Math.Ceiling(b.DistanceTo(c) / step));
            for (int j = 0; j < pieces; j++)
            {
                double t = j / (double)pieces;
                curve.Add(new Spot(Interpolate(a.X, b.X, c.X, d.X, t), Interpolate(a.Z, b.Z, c.Z, d.Z, t),
                    b.Extra is null ? null : Interpolate(a.Extra!.Value, b.Extra.Value, c.Extra!.Value, d.Extra!.Value, t)));
            }
        }
        if (!isClosed) curve.Add(points[count - 1]);
        return [.. curve];

        Spot PointAt(int i) => isClosed ? points[(i + count) % count]
            : i < 0 ? Extend(points[0], points[1])
            : i == count ? Extend(points[count - 1], points[count - 2])
            : points[i];
    }

    /// <summary>The point that continues a line straight on at its end.</summary>
    static Spot Extend(Spot end, Spot before) =>
        new(2 * end.X - before.X, 2 * end.Z - before.Z, end.Extra is null ? null : 2 * end.Extra - before.Extra);

    static double Interpolate(double a, double b, double c, double d, double t) =>
        0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

    /// <summary>The smooth step from 0 at a to 1 at b.</summary>
    public static double SmoothStep(double a, double b, double value)
    {
        double t = Math.Clamp((value - a) / (b - a), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
