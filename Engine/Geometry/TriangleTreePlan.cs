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

    const int BinCount = 12;

    /// <summary>A triangle while the tree is built.</summary>
    struct Item
    {
        public Box3 Box;
        public int Number;

        public readonly Vector3 Center => (Box.Min + Box.Max) * 0.5f;
    }

    /// <param name="corners">Three for each triangle.</param>
    public static TriangleTreePlan Create(ReadOnlySpan<Vector3> corners) =>
        Create(Triangle.CreateAll(corners, new int[corners.Length / 3]));

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static TriangleTreePlan Create(Triangle[] triangles)
    {
        var items = new Item[triangles.Length];
        for (int i = 0; i < items.Length; i++) items[i] = new Item { Box = triangles[i].Box, Number = i };
        var forks = new List<int>(items.Length / 2);
        AddForks(forks, items, 0);
        return new TriangleTreePlan(Array.ConvertAll(items, static item => item.Number), [.. forks]);
    }

    static void AddForks(List<int> forks, Span<Item> group, int depth)
    {
        if (group.Length <= LeafSize) return;
        int firstCount = depth < MaxSplitDepth ? Split(group) : group.Length / 2;
        forks.Add(firstCount);
        AddForks(forks, group[..firstCount], depth + 1);
        AddForks(forks, group[firstCount..], depth + 1);
    }

    /// <summary>Sorts the triangles into two groups whose boxes are as small as can be, and returns the size of the first.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static int Split(Span<Item> group)
    {
        Box3 centers = Box3.Empty;
        foreach (ref Item item in group) centers.Add(item.Center);
        Vector3 size = centers.Max - centers.Min;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Z >= size.Y ? 2 : 1;
        if (size[axis] < 1e-6f) return group.Length / 2;
        (float start, float scale) = (centers.Min[axis], BinCount / size[axis]);

        Span<Box3> boxes = stackalloc Box3[BinCount];
        Span<int> counts = stackalloc int[BinCount];
        boxes.Fill(Box3.Empty);
        foreach (ref Item item in group)
        {
            int bin = GetBin(item);
            counts[bin]++;
            boxes[bin].Add(item.Box);
        }

        Span<float> costsAfter = stackalloc float[BinCount];
        (Box3 after, int countAfter) = (Box3.Empty, 0);
        for (int i = BinCount - 1; i > 0; i--)
        {
            after.Add(boxes[i]);
            countAfter += counts[i];
            costsAfter[i] = after.HalfSurfaceArea * countAfter;
        }
        (int best, float bestCost) = (1, float.MaxValue);
        (Box3 before, int countBefore) = (Box3.Empty, 0);
        for (int i = 1; i < BinCount; i++)
        {
            before.Add(boxes[i - 1]);
            countBefore += counts[i - 1];
            float cost = before.HalfSurfaceArea * countBefore + costsAfter[i];
            if (cost < bestCost) (best, bestCost) = (i, cost);
        }

        int firstCount = 0;
        for (int i = 0; i < group.Length; i++)
            if (GetBin(group[i]) < best) (group[firstCount], group[i]) = (group[i], group[firstCount++]);
        return firstCount is 0 || firstCount == group.Length ? group.Length / 2 : firstCount;

        int GetBin(in Item item) => Math.Min(BinCount - 1, (int)((item.Center[axis] - start) * scale));
    }
}
