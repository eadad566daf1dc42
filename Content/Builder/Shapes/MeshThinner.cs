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
    readonly bool[] stays;

    /// <summary>The triangles at each corner.</summary>
    readonly List<int>[] around;

    /// <summary>
    /// For each vertex: the mean squared distance of a point p from the planes of the triangles there is p * planes * p / areas.
    /// </summary>
    readonly Matrix4x4[] planes;

    readonly float[] areas;
    readonly PriorityQueue<(int From, int To), float> next = new();

    MeshThinner(Mesh mesh, float tolerance, Func<Vector3, bool> stays)
    {
        (this.mesh, this.tolerance) = (mesh, tolerance);
        this.stays = [.. mesh.Vertices.Select(vertex => stays(vertex.Position))];
        corners = [.. mesh.Indices.Select(static index => (int)index)];
        around = [.. mesh.Vertices.Select(static _ => new List<int>(8))];
        (planes, areas) = (new Matrix4x4[around.Length], new float[around.Length]);
        for (int i = 0; i < corners.Length; i++) around[corners[i]].Add(i / 3);
        for (int triangle = 0; triangle < corners.Length / 3; triangle++) AddPlane(triangle);
    }

    /// <param name="tolerance">How far the surface may move, in metres.</param>
    /// <param name="stays">Whether a vertex at this position is always kept.</param>
    public static Mesh Thin(Mesh mesh, float tolerance, Func<Vector3, bool> stays)
    {
        var thinner = new MeshThinner(mesh, tolerance, stays);
        for (int corner = 0; corner < thinner.around.Length; corner++) thinner.Offer(corner);
        thinner.Join();
        return thinner.Build();
    }

    Vector3 Place(int corner) => mesh.Vertices[corner].Position;

    /// <summary>A triangle's normal; its length is twice the triangle's area.</summary>
    Vector3 Normal(int triangle, int moved = -1, int to = -1)
    {
        Vector3 At(int i) => Place(corners[triangle * 3 + i] is var corner && corner == moved ? to : corner);
        return Vector3.Cross(At(1) - At(0), At(2) - At(0));
    }

    void AddPlane(int triangle)
    {
        Vector3 normal = Normal(triangle);
        float area = normal.Length();
        if (area == 0f) return;
        normal /= area;
        var plane = new Vector4(normal, -Vector3.Dot(normal, Place(corners[triangle * 3])));
        var form = new Matrix4x4();
        for (int row = 0; row < 4; row++)
            for (int column = 0; column < 4; column++) form[row, column] = plane[row] * plane[column] * area;
        for (int i = 0; i < 3; i++)
        {
            planes[corners[triangle * 3 + i]] += form;
            areas[corners[triangle * 3 + i]] += area;
        }
    }

    IEnumerable<int> Neighbours(int corner) =>
        around[corner].SelectMany(triangle => corners.Skip(triangle * 3).Take(3)).Where(other => other != corner).Distinct();

    void Offer(int corner)
    {
        foreach (int other in Neighbours(corner))
        {
            next.Enqueue((corner, other), Change(corner, other));
            next.Enqueue((other, corner), Change(other, corner));
        }
    }

    /// <summary>The squared distance by which the surface moves if one vertex is merged into another.</summary>
    float Change(int from, int to)
    {
        var place = new Vector4(Place(to), 1f);
        return Vector4.Dot(place, Vector4.Transform(place, planes[from] + planes[to])) / MathF.Max(areas[from] + areas[to], 1e-12f);
    }

    void Join()
    {
        while (next.TryDequeue(out (int From, int To) edge, out float change) && change <= tolerance * tolerance)
        {
            (int from, int to) = edge;
            if (Change(from, to) > change + 1e-10f || !CanJoin(from, to)) continue; // queued again since, with its current cost
            planes[to] += planes[from];
            areas[to] += areas[from];
            foreach (int triangle in around[from])
            {
                int place = Array.IndexOf(corners, from, triangle * 3, 3);
                if (Array.IndexOf(corners, to, triangle * 3, 3) >= 0) Remove(triangle, from);
                else around[to].Add(triangle);
                corners[place] = to;
            }
            around[from].Clear();
            Offer(to);
        }
    }

    void Remove(int triangle, int joined)
    {
        for (int i = triangle * 3; i < triangle * 3 + 3; i++)
            if (corners[i] != joined) around[corners[i]].Remove(triangle);
    }

    /// <summary>
    /// Whether two vertices can be merged without moving the borders of colours or the rims of open surfaces, or folding the surface.
    /// </summary>
    bool CanJoin(int from, int to)
    {
        if (stays[from] || mesh.Vertices[from].Color != mesh.Vertices[to].Color) return false;
        int[] ring = [.. Neighbours(from)];
        if (ring.Length != around[from].Count || !ring.Contains(to) || ring.Intersect(Neighbours(to)).Count() != 2) return false;
        foreach (int triangle in around[from])
        {
            if (Array.IndexOf(corners, to, triangle * 3, 3) >= 0) continue;
            (Vector3 was, Vector3 will) = (Normal(triangle), Normal(triangle, from, to));
            if (Vector3.Dot(was, will) < MinTurnCosine * was.Length() * will.Length()) return false;
            if (MathF.Abs(Vector3.Dot(Place(from) - Place(to), will)) > tolerance * will.Length()) return false; // a tip would get blunt
        }
        return true;
    }

    Mesh Build()
    {
        int[] kept = [.. Enumerable.Range(0, around.Length).Where(corner => around[corner].Count > 0)];
        var places = new ushort[around.Length];
        for (int i = 0; i < kept.Length; i++) places[kept[i]] = (ushort)i;
        IEnumerable<int> left = corners.Where((_, i) => around[corners[i]].Contains(i / 3));
        return new Mesh(mesh.Name, [.. kept.Select(corner => mesh.Vertices[corner])], [.. left.Select(corner => places[corner])])
        {
            Skin = mesh.Skin.Length == 0 ? [] : [.. kept.Select(corner => mesh.Skin[corner])],
            BindPoses = mesh.BindPoses,
        };
    }
}
