using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Covers a square grid of points with triangles, large ones where the ground is even. A triangle is halved while leaving out the middle of
/// its longest side, or any point within it, would cause a visible error. Neighbours share that middle, so there are no gaps.
/// </summary>
/// <param name="quads">The number of squares along a side of the grid.</param>
/// <param name="max">The most squares along the shorter sides of a triangle; a power of two.</param>
/// <param name="fault">The visible error if a point between two others is left out; more than 1 is too much.</param>
sealed class GroundNet(int quads, int max, Func<int, int, int, float> fault)
{
    readonly int columns = quads + 1;

    /// <summary>The shorter side of the largest triangles: a power of two, so that it can be halved down to 1.</summary>
    readonly int largest = Math.Min(quads & -quads, max);

    readonly float[] faults = new float[(quads + 1) * (quads + 1)];
    readonly List<(int, int, int)> triangles = [];

    public IReadOnlyList<(int A, int B, int C)> Build()
    {
        int halvings = 2 * BitOperations.Log2((uint)largest);
        for (int level = halvings - 1; level >= 0; level--)
            ForEachRoot((a, b, top) => MeasureFaults(a, b, top, level, hasSmaller: level < halvings - 1));
        ForEachRoot((a, b, top) => Lay(a, b, top, halvings));
        return triangles;
    }

    /// <summary>Calls back for each of the largest triangles with the ends of its longest side and the opposite corner.</summary>
    void ForEachRoot(Action<int, int, int> take)
    {
        for (int row = 0; row < quads; row += largest)
            for (int column = 0; column < quads; column += largest)
            {
                int near = row * columns + column, far = near + largest * columns;
                take(far + largest, near, far);
                take(near, far + largest, near + largest);
            }
    }

    void MeasureFaults(int a, int b, int top, int level, bool hasSmaller)
    {
        int center = (a + b) / 2;
        if (level > 0)
        {
            MeasureFaults(top, a, center, level - 1, hasSmaller);
            MeasureFaults(b, top, center, level - 1, hasSmaller);
            return;
        }
        float worst = MathF.Max(faults[center], fault(center, a, b));
        if (hasSmaller) worst = MathF.Max(worst, MathF.Max(faults[(a + top) / 2], faults[(b + top) / 2]));
        faults[center] = worst;
    }

    void Lay(int a, int b, int top, int halvings)
    {
        int center = (a + b) / 2;
        if (halvings == 0 || faults[center] <= 1f)
        {
            triangles.Add((a, b, top));
            return;
        }
        Lay(top, a, center, halvings - 1);
        Lay(b, top, center, halvings - 1);
    }
}
