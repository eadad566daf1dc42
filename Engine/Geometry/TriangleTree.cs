using System.Numerics;

namespace Engine;

/// <summary>
/// Finds where a ray first meets a fixed set of triangles: a tree of boxes over flat arrays. It allocates nothing per ray, and the same
/// ray gives the same hit to the last bit, however the program was built. Triangles are solid from the side to which
/// cross(b - a, c - a) points.
/// </summary>
public sealed class TriangleTree
{
    const int LeafSize = 4;
    const int Bins = 12;
    const int DeepestStack = 96;

    readonly Node[] nodes;
    readonly Triangle[] triangles;

    struct Node
    {
        public Box3 Box;

        /// <summary>The first triangle of a leaf, or the first of two children that lie side by side.</summary>
        public int First;

        /// <summary>0 for a node with children.</summary>
        public int Count;
    }

    struct Triangle
    {
        public Vector3 A, B, C;
        public int Surface;

        public readonly Vector3 Middle => A + B + C;

        public readonly Box3 Box
        {
            get
            {
                Box3 box = Box3.Empty;
                box.Add(A);
                box.Add(B);
                box.Add(C);
                return box;
            }
        }
    }

    /// <param name="corners">Three for each triangle.</param>
    /// <param name="surfaces">A number for each triangle, which hits report.</param>
    public TriangleTree(ReadOnlySpan<Vector3> corners, ReadOnlySpan<int> surfaces)
    {
        triangles = new Triangle[surfaces.Length];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = new Triangle { A = corners[3 * i], B = corners[3 * i + 1], C = corners[3 * i + 2], Surface = surfaces[i] };
        var made = new List<Node>(triangles.Length) { default };
        Build(made, 0, 0, triangles.Length);
        nodes = [.. made];
    }

    public int Count => triangles.Length;

    void Build(List<Node> made, int index, int first, int count)
    {
        Box3 box = Box3.Empty;
        foreach (ref Triangle triangle in triangles.AsSpan(first, count)) box.Add(triangle.Box);
        int left = count <= LeafSize ? 0 : Split(triangles.AsSpan(first, count));
        if (left == 0)
        {
            made[index] = new Node { Box = box, First = first, Count = count };
            return;
        }
        int children = made.Count;
        made[index] = new Node { Box = box, First = children };
        made.Add(default);
        made.Add(default);
        Build(made, children, first, left);
        Build(made, children + 1, first + left, count - left);
    }

    /// <summary>Sorts the triangles into two groups whose boxes are as small as can be, and returns the size of the first.</summary>
    static int Split(Span<Triangle> group)
    {
        Box3 middles = Box3.Empty;
        foreach (ref Triangle triangle in group) middles.Add(triangle.Middle);
        Vector3 size = middles.Max - middles.Min;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Z >= size.Y ? 2 : 1;
        if (size[axis] < 1e-6f) return group.Length / 2;
        (float start, float scale) = (middles.Min[axis], Bins / size[axis]);

        Span<Box3> boxes = stackalloc Box3[Bins];
        Span<int> counts = stackalloc int[Bins];
        boxes.Fill(Box3.Empty);
        foreach (ref Triangle triangle in group)
        {
            int bin = Bin(triangle);
            counts[bin]++;
            boxes[bin].Add(triangle.Box);
        }

        Span<float> costsAfter = stackalloc float[Bins];
        (Box3 after, int countAfter) = (Box3.Empty, 0);
        for (int i = Bins - 1; i > 0; i--)
        {
            after.Add(boxes[i]);
            countAfter += counts[i];
            costsAfter[i] = after.Area * countAfter;
        }
        (int best, float bestCost) = (1, float.MaxValue);
        (Box3 before, int countBefore) = (Box3.Empty, 0);
        for (int i = 1; i < Bins; i++)
        {
            before.Add(boxes[i - 1]);
            countBefore += counts[i - 1];
            float cost = before.Area * countBefore + costsAfter[i];
            if (cost < bestCost) (best, bestCost) = (i, cost);
        }

        int left = 0;
        for (int i = 0; i < group.Length; i++)
            if (Bin(group[i]) < best) (group[left], group[i]) = (group[i], group[left++]);
        return left is 0 || left == group.Length ? group.Length / 2 : left;

        int Bin(in Triangle triangle) => Math.Min(Bins - 1, (int)((triangle.Middle[axis] - start) * scale));
    }

    /// <summary>The nearest triangle that faces the ray within the length. Of two equally near ones, the earlier in the tree.</summary>
    /// <param name="direction">Of length 1.</param>
    public bool Cast(Vector3 origin, Vector3 direction, float length, out float distance, out int surface, out Vector3 normal)
    {
        var inverse = new Vector3(Inverse(direction.X), Inverse(direction.Y), Inverse(direction.Z));
        distance = length;
        surface = -1;
        normal = default;
        if (triangles.Length == 0) return false;

        int hit = -1;
        Span<int> open = stackalloc int[DeepestStack];
        int depth = 0;
        int current = Enter(nodes[0].Box, origin, inverse, distance) < float.MaxValue ? 0 : -1;
        while (current >= 0)
        {
            ref Node node = ref nodes[current];
            if (node.Count > 0)
            {
                for (int i = node.First; i < node.First + node.Count; i++)
                    if (Meet(triangles[i], origin, direction, ref distance)) hit = i;
                current = depth > 0 ? open[--depth] : -1;
                continue;
            }
            int near = node.First, far = node.First + 1;
            float toNear = Enter(nodes[near].Box, origin, inverse, distance), toFar = Enter(nodes[far].Box, origin, inverse, distance);
            if (toFar < toNear) (near, far, toNear, toFar) = (far, near, toFar, toNear);
            if (toFar < float.MaxValue && depth < DeepestStack) open[depth++] = far;
            current = toNear < float.MaxValue ? near : depth > 0 ? open[--depth] : -1;
        }
        if (hit < 0) return false;
        ref Triangle found = ref triangles[hit];
        surface = found.Surface;
        normal = Vector3.Normalize(Cross(found.B - found.A, found.C - found.A));
        return true;
    }

    /// <summary>Never infinite: a ray that runs exactly along the side of a box would be lost.</summary>
    static float Inverse(float value) => 1f / MathF.CopySign(MathF.Max(MathF.Abs(value), 1e-20f), value);

    /// <summary>How far along the ray the box begins, or the largest number if it is missed.</summary>
    static float Enter(in Box3 box, Vector3 origin, Vector3 inverse, float length)
    {
        Vector3 a = (box.Min - origin) * inverse, b = (box.Max - origin) * inverse;
        Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
        float enter = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0f));
        float leave = MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, length));
        return enter <= leave ? enter : float.MaxValue;
    }

    /// <summary>Written out by hand, so that every build adds and multiplies in the same order.</summary>
    static bool Meet(in Triangle triangle, Vector3 origin, Vector3 direction, ref float distance)
    {
        Vector3 ab = triangle.B - triangle.A, ac = triangle.C - triangle.A;
        Vector3 across = Cross(direction, ac);
        float facing = Dot(ab, across);
        if (facing <= 1e-12f) return false;
        Vector3 from = origin - triangle.A;
        float u = Dot(from, across) / facing;
        if (u is < 0f or > 1f) return false;
        Vector3 side = Cross(from, ab);
        float v = Dot(direction, side) / facing;
        if (v < 0f || u + v > 1f) return false;
        float t = Dot(ac, side) / facing;
        if (t < 0f || t >= distance) return false;
        distance = t;
        return true;
    }

    static float Dot(Vector3 a, Vector3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;

    static Vector3 Cross(Vector3 a, Vector3 b) => new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);
}
