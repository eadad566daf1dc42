using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Covers a square grid of points with triangles, large ones where the ground is even. A triangle is halved while leaving out the middle of
/// its longest side, or any point within it, would cause a visible error. Neighbours share that middle, so there are no gaps.
/// </summary>
/// <param name="quads">The number of squares along a side of the grid.</param>
/// <param name="maxSize">The most squares along the shorter sides of a triangle; a power of two.</param>
/// <param name="measureError">The visible error if a point between two others is left out; more than 1 is too much.</param>
sealed class GroundNet(int quads, int maxSize, Func<int, int, int, float> measureError)
{
    readonly int columns = quads + 1;

    /// <summary>The shorter side of the largest triangles: a power of two, so that it can be halved down to 1.</summary>
    readonly int largestSize = Math.Min(quads & -quads, maxSize);

    readonly float[] errors = new float[(quads + 1) * (quads + 1)];
    readonly List<(int, int, int)> triangles = [];

    public IReadOnlyList<(int A, int B, int C)> Build()
    {
        int halvings = 2 * BitOperations.Log2((uint)largestSize);
        for (int level = halvings - 1; level >= 0; level--)
            ForEachLargest((a, b, top) => MeasureErrors(a, b, top, level, hasSmaller: level < halvings - 1));
        ForEachLargest((a, b, top) => AddTriangles(a, b, top, halvings));
        return triangles;
    }

    /// <summary>Calls back for each of the largest triangles with the ends of its longest side and the opposite corner.</summary>
    void ForEachLargest(Action<int, int, int> visit)
    {
        for (int row = 0; row < quads; row += largestSize)
            for (int column = 0; column < quads; column += largestSize)
            {
                int nearCorner = row * columns + column, farCorner = nearCorner + largestSize * columns;
                visit(farCorner + largestSize, nearCorner, farCorner);
                visit(nearCorner, farCorner + largestSize, nearCorner + largestSize);
            }
    }

    void MeasureErrors(int a, int b, int top, int level, bool hasSmaller)
    {
        int center = (a + b) / 2;
        if (level > 0)
        {
            MeasureErrors(top, a, center, level - 1, hasSmaller);
            MeasureErrors(b, top, center, level - 1, hasSmaller);
            return;
        }
        float worst = MathF.Max(errors[center], measureError(center, a, b));
        if (hasSmaller) worst = MathF.Max(worst, MathF.Max(errors[(a + top) / 2], errors[(b + top) / 2]));
        errors[center] = worst;
    }

    void AddTriangles(int a, int b, int top, int halvings)
    {
        int center = (a + b) / 2;
        if (halvings == 0 || errors[center] <= 1f)
        {
            triangles.Add((a, b, top));
            return;
        }
        AddTriangles(top, a, center, halvings - 1);
        AddTriangles(b, top, center, halvings - 1);
    }
}
