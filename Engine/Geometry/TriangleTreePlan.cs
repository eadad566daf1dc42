using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The structure of a tree of triangles. Content that stores it saves the game the work of building it. The methods here ask for
/// optimisation, because they run too rarely for the runtime to optimise them by itself.
/// </summary>
/// <param name="Order">The triangles' numbers from the first leaf to the last.</param>
/// <param name="Forks">The number of triangles in each fork's first branch; the forks of that branch follow, then those of the
/// other.</param>
public sealed record TriangleTreePlan(int[] Order, int[] Forks)
{
    /// <summary>A group of at most this many triangles becomes a leaf.</summary>
    internal const int LeafSize = 4;

    /// <summary>The maximum depth of a fork.</summary>
    internal const int MaxDepth = MaxSplitDepth + 32;

    /// <summary>Below this depth, triangles are simply halved, which limits the depth that a search's stack must hold.</summary>
    const int MaxSplitDepth = 64;

    const int Bins = 12;

    /// <summary>A triangle while the tree is built.</summary>
    struct Item
    {
        public Box3 Box;
        public int Number;

        public readonly Vector3 Middle => (Box.Min + Box.Max) * 0.5f;
    }

    /// <param name="corners">Three for each triangle.</param>
    public static TriangleTreePlan Of(ReadOnlySpan<Vector3> corners) => Of(Triangle.All(corners, new int[corners.Length / 3]));

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static TriangleTreePlan Of(Triangle[] triangles)
    {
        var items = new Item[triangles.Length];
        for (int i = 0; i < items.Length; i++) items[i] = new Item { Box = triangles[i].Box, Number = i };
        var forks = new List<int>(items.Length / 2);
        Grow(forks, items, 0);
        return new TriangleTreePlan(Array.ConvertAll(items, static item => item.Number), [.. forks]);
    }

    static void Grow(List<int> forks, Span<Item> group, int depth)
    {
        if (group.Length <= LeafSize) return;
        int first = depth < MaxSplitDepth ? Split(group) : group.Length / 2;
        forks.Add(first);
        Grow(forks, group[..first], depth + 1);
        Grow(forks, group[first..], depth + 1);
    }

    /// <summary>Sorts the triangles into two groups whose boxes are as small as can be, and returns the size of the first.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static int Split(Span<Item> group)
    {
        Box3 middles = Box3.Empty;
        foreach (ref Item item in group) middles.Add(item.Middle);
        Vector3 size = middles.Max - middles.Min;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Z >= size.Y ? 2 : 1;
        if (size[axis] < 1e-6f) return group.Length / 2;
        (float start, float scale) = (middles.Min[axis], Bins / size[axis]);

        Span<Box3> boxes = stackalloc Box3[Bins];
        Span<int> counts = stackalloc int[Bins];
        boxes.Fill(Box3.Empty);
        foreach (ref Item item in group)
        {
            int bin = Bin(item);
            counts[bin]++;
            boxes[bin].Add(item.Box);
        }

        Span<float> costsAfter = stackalloc float[Bins];
        (Box3 after, int countAfter) = (Box3.Empty, 0);
        for (int i = Bins - 1; i > 0; i--)
        {
            after.Add(boxes[i]);
            countAfter += counts[i];
            costsAfter[i] = after.HalfSurfaceArea * countAfter;
        }
        (int best, float bestCost) = (1, float.MaxValue);
        (Box3 before, int countBefore) = (Box3.Empty, 0);
        for (int i = 1; i < Bins; i++)
        {
            before.Add(boxes[i - 1]);
            countBefore += counts[i - 1];
            float cost = before.HalfSurfaceArea * countBefore + costsAfter[i];
            if (cost < bestCost) (best, bestCost) = (i, cost);
        }

        int left = 0;
        for (int i = 0; i < group.Length; i++)
            if (Bin(group[i]) < best) (group[left], group[i]) = (group[i], group[left++]);
        return left is 0 || left == group.Length ? group.Length / 2 : left;

        int Bin(in Item item) => Math.Min(Bins - 1, (int)((item.Middle[axis] - start) * scale));
    }
}
