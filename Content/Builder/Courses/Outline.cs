namespace Plumefrolic.Content;

/// <summary>A closed curve around a green, a lake, a bunker or the whole hole.</summary>
sealed class Outline
{
    /// <summary>Farther away than this, the distance to the box around the curve is near enough.</summary>
    const double Far = 45;

    readonly Box box;

    public Outline(Spot[] points, double step = 4)
    {
        Points = Curve.Through([.. points.Select(point => new Spot(point.X, point.Z))], closed: true, step);
        box = Box.Around(Points, 0);
    }

    public Spot[] Points { get; }

    public Box Box => box;

    /// <summary>Metres to the curve, negative inside.</summary>
    public double Distance(double x, double z, double far = Far)
    {
        double outside = box.Distance(x, z);
        if (outside > far) return outside;
        double nearest = 1e18;
        bool inside = false;
        Spot a = Points[^1];
        foreach (Spot b in Points)
        {
            nearest = Math.Min(nearest, Nearest.To(x, z, a, b).Squared);
            if (a.Z > z != b.Z > z && x < a.X + (z - a.Z) / (b.Z - a.Z) * (b.X - a.X)) inside = !inside;
            a = b;
        }
        return inside ? -Math.Sqrt(nearest) : Math.Sqrt(nearest);
    }
}
