namespace Plumefrolic.Content;

/// <summary>An axis-aligned rectangle on the map.</summary>
readonly record struct Box(double MinX, double MinZ, double MaxX, double MaxZ)
{
    public static Box Around(Spot[] points, double margin) =>
        new(points.Min(p => p.X) - margin, points.Min(p => p.Z) - margin, points.Max(p => p.X) + margin, points.Max(p => p.Z) + margin);

    /// <summary>0 inside.</summary>
    public double Distance(double x, double z)
    {
        double dx = Math.Max(Math.Max(MinX - x, 0), x - MaxX), dz = Math.Max(Math.Max(MinZ - z, 0), z - MaxZ);
        return Math.Sqrt(dx * dx + dz * dz);
    }
}
