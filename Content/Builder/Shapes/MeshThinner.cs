using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Removes vertices from a mesh where its surface hardly changes, the least important first. The others keep their positions, normals,
/// colours and bones. Thin straps survive, unlike in a coarser mesh of the whole shape.
/// </summary>
sealed class MeshThinner
{
    /// <summary>The cosine of the largest angle by which one step may turn a triangle.</summary>
    const float MinTurnCosine = 0.4f;

    readonly Mesh mesh;
    readonly float tolerance;
    readonly int[] corners;
    readonly bool[] isFixed;

    /// <summary>The triangles at each corner.</summary>
    readonly List<int>[] trianglesAt;

    /// <summary>
    /// For each vertex: the mean squared distance of a point p from the planes of the triangles there is p * planes * p / areas.
    /// </summary>
    readonly Matrix4x4[] quadrics;

    readonly float[] areas;
    readonly PriorityQueue<(int From, int To), float> edges = new();

    MeshThinner(Mesh mesh, float tolerance, Func<Vector3, bool> isFixed)
    {
        (this.mesh, this.tolerance) = (mesh, tolerance);
        this.isFixed = [.. mesh.Vertices.Select(vertex => isFixed(vertex.Position))];
        corners = [.. mesh.Indices.Select(static index => (int)index)];
        trianglesAt = [.. mesh.Vertices.Select(static _ => new List<int>(8))];
        (quadrics, areas) = (new Matrix4x4[trianglesAt.Length], new float[trianglesAt.Length]);
        for (int i = 0; i < corners.Length; i++) trianglesAt[corners[i]].Add(i / 3);
        for (int triangle = 0; triangle < corners.Length / 3; triangle++) AddPlane(triangle);
    }

    /// <param name="tolerance">How far the surface may move, in metres.</param>
    /// <param name="isFixed">Whether a vertex at this position is always kept.</param>
    public static Mesh Thin(Mesh mesh, float tolerance, Func<Vector3, bool> isFixed)
    {
        var thinner = new MeshThinner(mesh, tolerance, isFixed);
        for (int corner = 0; corner < thinner.trianglesAt.Length; corner++) thinner.QueueEdges(corner);
        thinner.Join();
        return thinner.Build();
    }

    Vector3 GetPosition(int corner) => mesh.Vertices[corner].Position;

    /// <summary>A triangle's normal; its length is twice the triangle's area.</summary>
    Vector3 Normal(int triangle, int moved = -1, int to = -1)
    {
        Vector3 At(int i) => GetPosition(corners[triangle * 3 + i] is var corner && corner == moved ? to : corner);
        return Vector3.Cross(At(1) - At(0), At(2) - At(0));
    }

    void AddPlane(int triangle)
    {
        Vector3 normal = Normal(triangle);
        float area = normal.Length();
        if (area == 0f) return;
        normal /= area;
        var plane = new Vector4(normal, -Vector3.Dot(normal, GetPosition(corners[triangle * 3])));
        var quadric = new Matrix4x4();
        for (int row = 0; row < 4; row++)
            for (int column = 0; column < 4; column++) quadric[row, column] = plane[row] * plane[column] * area;
        for (int i = 0; i < 3; i++)
        {
            quadrics[corners[triangle * 3 + i]] += quadric;
            areas[corners[triangle * 3 + i]] += area;
        }
    }

    IEnumerable<int> Neighbours(int corner) =>
        trianglesAt[corner].SelectMany(triangle => corners.Skip(triangle * 3).Take(3)).Where(other => other != corner).Distinct();

    void QueueEdges(int corner)
    {
        foreach (int other in Neighbours(corner))
        {
            edges.Enqueue((corner, other), ComputeCost(corner, other));
            edges.Enqueue((other, corner), ComputeCost(other, corner));
        }
    }

    /// <summary>The squared distance by which the surface moves if one vertex is merged into another.</summary>
    float ComputeCost(int from, int to)
    {
        var place = new Vector4(GetPosition(to), 1f);
        return Vector4.Dot(place, Vector4.Transform(place, quadrics[from] + quadrics[to])) / MathF.Max(areas[from] + areas[to], 1e-12f);
    }

    void Join()
    {
        while (edges.TryDequeue(out (int From, int To) edge, out float cost) && cost <= tolerance * tolerance)
        {
            (int from, int to) = edge;
            if (ComputeCost(from, to) > cost + 1e-10f || !CanJoin(from, to)) continue; // queued again since, with its current cost
            quadrics[to] += quadrics[from];
            areas[to] += areas[from];
            foreach (int triangle in trianglesAt[from])
            {
                int place = Array.IndexOf(corners, from, triangle * 3, 3);
                if (Array.IndexOf(corners, to, triangle * 3, 3) >= 0) Remove(triangle, from);
                else trianglesAt[to].Add(triangle);
                corners[place] = to;
            }
            trianglesAt[from].Clear();
            QueueEdges(to);
        }
    }

    void Remove(int triangle, int joined)
    {
        for (int i = triangle * 3; i < triangle * 3 + 3; i++)
            if (corners[i] != joined) trianglesAt[corners[i]].Remove(triangle);
    }

    /// <summary>
    /// Whether two vertices can be merged without moving the borders of colours or the rims of open surfaces, or folding the surface.
    /// </summary>
    bool CanJoin(int from, int to)
    {
        if (isFixed[from] || mesh.Vertices[from].Color != mesh.Vertices[to].Color) return false;
        int[] ring = [.. Neighbours(from)];
        if (ring.Length != trianglesAt[from].Count || !ring.Contains(to) || ring.Intersect(Neighbours(to)).Count() != 2) return false;
        foreach (int triangle in trianglesAt[from])
        {
            if (Array.IndexOf(corners, to, triangle * 3, 3) >= 0) continue;
            (Vector3 oldNormal, Vector3 newNormal) = (Normal(triangle), Normal(triangle, from, to));
            if (Vector3.Dot(oldNormal, newNormal) < MinTurnCosine * oldNormal.Length() * newNormal.Length()) return false;
            // a tip would get blunt
            if (MathF.Abs(Vector3.Dot(GetPosition(from) - GetPosition(to), newNormal)) > tolerance * newNormal.Length()) return false;
        }
        return true;
    }

    Mesh Build()
    {
        int[] keptVertices = [.. Enumerable.Range(0, trianglesAt.Length).Where(corner => trianglesAt[corner].Count > 0)];
        var newIndices = new ushort[trianglesAt.Length];
        for (int i = 0; i < keptVertices.Length; i++) newIndices[keptVertices[i]] = (ushort)i;
        IEnumerable<int> remaining = corners.Where((_, i) => trianglesAt[corners[i]].Contains(i / 3));
        return new Mesh(mesh.Name, [.. keptVertices.Select(corner => mesh.Vertices[corner])],
            [.. remaining.Select(corner => newIndices[corner])])
        {
            Skin = mesh.Skin.Length == 0 ? [] : [.. keptVertices.Select(corner => mesh.Skin[corner])],
            BindPoses = mesh.BindPoses,
        };
    }
}
