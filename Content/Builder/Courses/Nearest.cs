namespace Plumefrolic.Content;

/// <summary>The place on a straight piece of a line that lies nearest to a point.</summary>
/// <param name="Squared">Distance to it, squared.</param>
/// <param name="Along">From 0 at the first end to 1 at the second.</param>
/// <param name="Side">Positive where the point lies left of the way from the first end to the second.</param>
readonly record struct Nearest(double Squared, double Along, double Side)
{
    public static readonly Nearest None = new(1e18, 0, 0);

    public static Nearest To(double x, double z, Spot a, Spot b)
    {
        double ux = b.X - a.X, uz = b.Z - a.Z, vx = x - a.X, vz = z - a.Z;
        double length = ux * ux + uz * uz;
        double t = length > 0 ? Math.Clamp((ux * vx + uz * vz) / length, 0, 1) : 0;
        double dx = vx - ux * t, dz = vz - uz * t;
        return new Nearest(dx * dx + dz * dz, t, ux * vz - uz * vx);
    }
}
