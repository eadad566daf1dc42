using System.Runtime.Intrinsics;

namespace Plumefrolic.Content;

/// <summary>
/// The line of play, whose heights shape the land around it: nearer points have more weight. Packing needs millions of heights, so four
/// points are calculated at once; vectors of a fixed width give the same results on every machine.
/// </summary>
sealed class Route
{
    /// <summary>The coordinates of padding points: so far away that they add nothing to any sum.</summary>
    const double PaddingCoordinate = 1e9;

    readonly Spot[] points;
    readonly double[] x, z, heights;
    readonly double longestSegment;

    public Route(Spot[] corners)
    {
        points = Curve.Through(corners, isClosed: false, step: 8);
        int paddedLength = (points.Length + 3) / 4 * 4;
        (x, z, heights) = (new double[paddedLength], new double[paddedLength], new double[paddedLength]);
        x.AsSpan().Fill(PaddingCoordinate);
        for (int i = 0; i < points.Length; i++) (x[i], z[i], heights[i]) = (points[i].X, points[i].Z, points[i].Extra!.Value);
        longestSegment = points.Zip(points.Skip(1), (from, to) => from.DistanceTo(to)).Max();
    }

    /// <summary>The land's height at a point, and the nearest point of the line.</summary>
    public (double Height, Nearest Nearest) At(double pointX, double pointZ)
    {
        const double Softness = 144;
        Span<double> squaredDistances = stackalloc double[x.Length];
        Vector256<double> weights = default, sum = default, min = Vector256.Create(double.MaxValue);
        for (int i = 0; i < x.Length; i += 4)
        {
            Vector256<double> dx = Vector256.Create(x.AsSpan(i)) - Vector256.Create(pointX);
            Vector256<double> dz = Vector256.Create(z.AsSpan(i)) - Vector256.Create(pointZ);
            Vector256<double> squared = dx * dx + dz * dz, softened = squared + Vector256.Create(Softness);
            Vector256<double> weight = Vector256<double>.One / (softened * softened);
            weights += weight;
            sum += weight * Vector256.Create(heights.AsSpan(i));
            min = Vector256.Min(min, squared);
            squared.CopyTo(squaredDistances[i..]);
        }
        double minSquaredDistance = Math.Min(Math.Min(min[0], min[1]), Math.Min(min[2], min[3]));
        Nearest nearest = FindNearest(pointX, pointZ, squaredDistances, Math.Sqrt(minSquaredDistance) + longestSegment);
        return (Vector256.Sum(sum) / Vector256.Sum(weights), nearest);
    }

    /// <param name="squaredDistances">Squared distances to each point of the line.</param>
    /// <param name="maxDistance">An upper limit for the distance to the ends of the nearest segment.</param>
    Nearest FindNearest(double pointX, double pointZ, ReadOnlySpan<double> squaredDistances, double maxDistance)
    {
        Nearest nearest = Nearest.None;
        for (int i = 1; i < points.Length; i++)
        {
            if (squaredDistances[i] > maxDistance * maxDistance) continue;
            Nearest candidate = Nearest.To(pointX, pointZ, points[i - 1], points[i]);
            if (candidate.SquaredDistance < nearest.SquaredDistance) nearest = candidate;
        }
        return nearest;
    }
}
