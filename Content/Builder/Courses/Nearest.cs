namespace Plumefrolic.Content;

/// <summary>The point of a line segment that is nearest to a given point.</summary>
/// <param name="SquaredDistance">The squared distance between the two points.</param>
/// <param name="Fraction">Its position on the segment, from 0 at the first end to 1 at the second.</param>
/// <param name="Side">Positive if the given point lies to the left when looking from the first end to the second.</param>
readonly record struct Nearest(double SquaredDistance, double Fraction, double Side)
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
