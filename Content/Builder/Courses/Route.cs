using System.Runtime.Intrinsics;

namespace Plumefrolic.Content;

/// <summary>
/// The line of play, whose heights shape the land around it: nearer points have more weight. Packing needs millions of heights, so four
/// points are calculated at once; vectors of a fixed width give the same results on every machine.
/// </summary>
sealed class Route
{
    /// <summary>The coordinates of padding points: so far away that these add nothing to any sum.</summary>
    const double Nowhere = 1e9;

    readonly Spot[] points;
    readonly double[] x, z, heights;
    readonly double longestPiece;

    public Route(Spot[] corners)
    {
        points = Curve.Through(corners, closed: false, step: 8);
        int room = (points.Length + 3) / 4 * 4;
        (x, z, heights) = (new double[room], new double[room], new double[room]);
        x.AsSpan().Fill(Nowhere);
        for (int i = 0; i < points.Length; i++) (x[i], z[i], heights[i]) = (points[i].X, points[i].Z, points[i].Extra!.Value);
        longestPiece = points.Zip(points.Skip(1), (from, to) => from.DistanceTo(to)).Max();
    }

    /// <summary>The land's height at a point, and the nearest point of the line.</summary>
    public (double Height, Nearest Nearest) At(double placeX, double placeZ)
    {
        const double Softness = 144;
        Span<double> squares = stackalloc double[x.Length];
        Vector256<double> weights = default, sum = default, min = Vector256.Create(double.MaxValue);
        for (int i = 0; i < x.Length; i += 4)
        {
            Vector256<double> dx = Vector256.Create(x.AsSpan(i)) - Vector256.Create(placeX);
            Vector256<double> dz = Vector256.Create(z.AsSpan(i)) - Vector256.Create(placeZ);
            Vector256<double> squared = dx * dx + dz * dz, soft = squared + Vector256.Create(Softness);
            Vector256<double> weight = Vector256<double>.One / (soft * soft);
            weights += weight;
            sum += weight * Vector256.Create(heights.AsSpan(i));
            min = Vector256.Min(min, squared);
            squared.CopyTo(squares[i..]);
        }
        double nearestPoint = Math.Min(Math.Min(min[0], min[1]), Math.Min(min[2], min[3]));
        Nearest nearest = NearestPiece(placeX, placeZ, squares, Math.Sqrt(nearestPoint) + longestPiece);
        return (Vector256.Sum(sum) / Vector256.Sum(weights), nearest);
    }

    /// <param name="squares">Squared distances to each point of the line.</param>
    /// <param name="reach">An upper limit for the distance to the ends of the nearest segment.</param>
    Nearest NearestPiece(double placeX, double placeZ, ReadOnlySpan<double> squares, double reach)
    {
        Nearest nearest = Nearest.None;
        for (int i = 1; i < points.Length; i++)
        {
            if (squares[i] > reach * reach) continue;
            Nearest near = Nearest.To(placeX, placeZ, points[i - 1], points[i]);
            if (near.Squared < nearest.Squared) nearest = near;
        }
        return nearest;
    }
}
