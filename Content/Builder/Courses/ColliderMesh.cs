using System.Numerics;
using System.Runtime.InteropServices;

namespace Plumefrolic.Content;

/// <summary>Collects triangles that share their corners.</summary>
sealed class ColliderMesh
{
    readonly List<Vector3> corners = [];
    readonly List<int> triangles = [];
    readonly Dictionary<Vector3, int> cornerIndices = [];

    public void Triangle(Vector3 a, Vector3 b, Vector3 c)
    {
        (int i, int j, int k) = (GetCornerIndex(a), GetCornerIndex(b), GetCornerIndex(c));
        if (i == j || j == k || k == i) return;
        triangles.Add(i);
        triangles.Add(j);
        triangles.Add(k);
    }

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>A box that may be turned about its vertical axis.</summary>
    public void Box(Vector3 foot, float width, float length, float height, float heading)
    {
        Quaternion rotation = Turn.FromEuler(0, heading, 0);
        Vector3 At(float x, float y, float z) => foot + Vector3.Transform(new Vector3(x * width / 2, y * height, z * length / 2), rotation);
        Quad(At(-1, 1, -1), At(-1, 1, 1), At(1, 1, 1), At(1, 1, -1));
        Quad(At(-1, 0, -1), At(-1, 1, -1), At(1, 1, -1), At(1, 0, -1));
        Quad(At(1, 0, -1), At(1, 1, -1), At(1, 1, 1), At(1, 0, 1));
        Quad(At(1, 0, 1), At(1, 1, 1), At(-1, 1, 1), At(-1, 0, 1));
        Quad(At(-1, 0, 1), At(-1, 1, 1), At(-1, 1, -1), At(-1, 0, -1));
    }

    /// <summary>A round body, from a number of rings: a radius at each height.</summary>
    public void Rings(Vector3 foot, int sides, params ReadOnlySpan<(float Height, float Radius)> rings)
    {
        for (int i = 0; i + 1 < rings.Length; i++)
        {
            for (int side = 0; side < sides; side++)
            {
                Vector3 a = On(rings[i], side), b = On(rings[i], side + 1), c = On(rings[i + 1], side + 1), d = On(rings[i + 1], side);
                Quad(a, b, c, d);
            }
        }

        Vector3 On((float Height, float Radius) ring, int side)
        {
            (float sin, float cos) = MathF.SinCos(side % sides * MathF.Tau / sides);
            return foot + new Vector3(sin * ring.Radius, ring.Height, cos * ring.Radius);
        }
    }

    int GetCornerIndex(Vector3 corner)
    {
        ref int index = ref CollectionsMarshal.GetValueRefOrAddDefault(cornerIndices, corner, out bool exists);
        if (exists) return index;
        corners.Add(corner);
        return index = corners.Count - 1;
    }

    public HoleScene.Collider ToCollider(string name, string layer) => new(name, layer, [.. corners], [.. triangles]);
}
