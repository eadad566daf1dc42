using System.Numerics;
using System.Runtime.InteropServices;

namespace Plumefrolic.Content;

/// <summary>
/// Removes vertices from the closed mesh of a crown, always where that moves its surface least. Unlike in <see cref="MeshThinner"/>, a
/// remaining vertex moves to the best fit for all that it replaces, so a round crown keeps its size with few vertices.
/// </summary>
sealed class CrownThinner
{
    readonly List<Vector3> points;
    readonly List<(int A, int B, int C)> triangles = [];
    readonly Quadric[] quadrics;

    public CrownThinner(MeshBuilder mesh)
    {
        points = mesh.Vertices.ConvertAll(static vertex => vertex.Position);
        quadrics = new Quadric[points.Count];
        for (int i = 0; i < mesh.Indices.Count; i += 3)
        {
            (int a, int b, int c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
            triangles.Add((a, b, c));
            Vector3 normal = GetNormal(points[a], points[b], points[c]);
            foreach (int corner in (ReadOnlySpan<int>)[a, b, c]) quadrics[corner] += Quadric.Of(normal, points[a], points[corner]);
        }
    }

    /// <param name="error">How far the surface may move, in metres.</param>
    /// <returns>A mesh with new normals, but without colours.</returns>
    public MeshBuilder Thin(float error)
    {
        while (FindCheapestEdge(error * error) is { } edge) JoinVertices(edge.From, edge.To, edge.Place);
        var mesh = new MeshBuilder();
        var newIndices = new Dictionary<int, int>();
        foreach ((int a, int b, int c) in triangles)
        {
            Vector3 normal = GetNormal(points[a], points[b], points[c]);
            mesh.Triangle(Corner(a, normal), Corner(b, normal), Corner(c, normal));
        }
        foreach (ref Vertex vertex in CollectionsMarshal.AsSpan(mesh.Vertices)) vertex.Normal = Vector3.Normalize(vertex.Normal);
        return mesh;

        int Corner(int point, Vector3 normal)
        {
            if (!newIndices.TryGetValue(point, out int newIndex))
                newIndex = newIndices[point] = mesh.Vertex(points[point], Vector3.Zero, Rgba.White);
            CollectionsMarshal.AsSpan(mesh.Vertices)[newIndex].Normal += normal;
            return newIndex;
        }
    }

    /// <summary>The outward normal of a triangle; its length is twice the triangle's area.</summary>
    static Vector3 GetNormal(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a);

    (int From, int To, Vector3 Place)? FindCheapestEdge(float max)
    {
        (int, int, Vector3)? best = null;
        foreach ((int a, int b, int c) in triangles)
            foreach ((int from, int to) in (ReadOnlySpan<(int, int)>)[(a, b), (b, c), (c, a)])
            {
                if (from > to) continue; // the triangle beside it has the same edge
                Quadric joined = quadrics[from] + quadrics[to];
                Vector3 point = joined.BestPosition;
                float error = joined.ErrorAt(point);
                if (error < max && CanJoin(from, to, point)) (max, best) = (error, (from, to, point));
            }
        return best;
    }

    /// <summary>Whether joining two vertices neither flips a triangle nor pinches the surface.</summary>
    bool CanJoin(int from, int to, Vector3 point)
    {
        foreach ((int a, int b, int c) in triangles)
        {
            if ((a == from || b == from || c == from) == (a == to || b == to || c == to)) continue;
            Vector3 oldNormal = GetNormal(points[a], points[b], points[c]), newNormal = GetNormal(Moved(a), Moved(b), Moved(c));
            if (Vector3.Dot(oldNormal, newNormal) < 0.2f * oldNormal.Length() * newNormal.Length()) return false;
        }
        int[] shared = [.. GetNeighbours(from).Intersect(GetNeighbours(to))];
        return shared.Length == 2 && Array.TrueForAll(shared, neighbour => GetNeighbours(neighbour).Count() > 3);

        Vector3 Moved(int corner) => corner == from || corner == to ? point : points[corner];
    }

    /// <summary>In a closed mesh, each neighbour follows the vertex in exactly one triangle.</summary>
    IEnumerable<int> GetNeighbours(int point)
    {
        foreach ((int a, int b, int c) in triangles)
            if (a == point) yield return b;
            else if (b == point) yield return c;
            else if (c == point) yield return a;
    }

    void JoinVertices(int from, int to, Vector3 point)
    {
        points[from] = point;
        quadrics[from] += quadrics[to];
        for (int i = triangles.Count - 1; i >= 0; i--)
        {
            (int a, int b, int c) = triangles[i];
            (a, b, c) = (a == to ? from : a, b == to ? from : b, c == to ? from : c);
            if (a == b || b == c || c == a) triangles.RemoveAt(i);
            else triangles[i] = (a, b, c);
        }
    }

    /// <summary>
    /// The sum of several triangles' planes as a quadratic form, which gives any point's squared distances to all of them: the diagonal of
    /// a symmetric matrix, the elements beside it, a vector and a constant.
    /// </summary>
    readonly record struct Quadric(Vector3 Diagonal, Vector3 OffDiagonal, Vector3 Linear, float Constant, float Area)
    {
        /// <summary>The weight of the vertices' own positions. Without it, they would drift along flat areas.</summary>
        const float PositionWeight = 0.01f;

        public static Quadric Of(Vector3 normal, Vector3 onPlane, Vector3 point)
        {
            float area = normal.Length();
            if (area == 0f) return default;
            Vector3 n = normal / area;
            float planeDistance = Vector3.Dot(n, onPlane);
            return new Quadric((n * n + new Vector3(PositionWeight)) * area, new Vector3(n.Y * n.Z, n.Z * n.X, n.X * n.Y) * area,
                (n * planeDistance + PositionWeight * point) * area,
                (planeDistance * planeDistance + PositionWeight * point.LengthSquared()) * area, area);
        }

        public static Quadric operator +(Quadric a, Quadric b) =>
            new(a.Diagonal + b.Diagonal, a.OffDiagonal + b.OffDiagonal, a.Linear + b.Linear, a.Constant + b.Constant, a.Area + b.Area);

        public Vector3 BestPosition
        {
            get
            {
                Vector3 x = new(Diagonal.X, OffDiagonal.Z, OffDiagonal.Y), y = new(OffDiagonal.Z, Diagonal.Y, OffDiagonal.X);
                Vector3 z = new(OffDiagonal.Y, OffDiagonal.X, Diagonal.Z), yz = Vector3.Cross(y, z);
                return (yz * Linear.X + Vector3.Cross(z, x) * Linear.Y + Vector3.Cross(x, y) * Linear.Z) / Vector3.Dot(x, yz);
            }
        }

        /// <summary>The mean of the squared distances.</summary>
        public float ErrorAt(Vector3 p) => (Vector3.Dot(Diagonal, p * p)
            + 2f * (OffDiagonal.X * p.Y * p.Z + OffDiagonal.Y * p.Z * p.X + OffDiagonal.Z * p.X * p.Y) - 2f * Vector3.Dot(Linear, p)
            + Constant) / Area;
    }
}
