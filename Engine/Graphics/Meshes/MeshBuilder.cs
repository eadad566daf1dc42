using System.Numerics;

namespace Engine;

/// <summary>Puts a mesh together from vertices, triangles and simple solids.</summary>
public sealed class MeshBuilder
{
    readonly List<Vertex> vertices = [];
    readonly List<int> indices = [];

    public List<Vertex> Vertices => vertices;

    public List<int> Indices => indices;

    public int Vertex(Vector3 position, Vector3 normal, Rgba color, Vector2 uv = default)
    {
        vertices.Add(new Vertex(position, normal, uv, color));
        return vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        indices.Add(a);
        indices.Add(b);
        indices.Add(c);
    }

    /// <summary>Two triangles between four corners in order.</summary>
    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>Connects a grid of vertices, stored row by row from the given one on.</summary>
    public void ConnectGrid(int first, int columns, int rows)
    {
        for (int row = 0; row < rows - 1; row++)
            for (int column = 0; column < columns - 1; column++)
            {
                int corner = first + row * columns + column;
                Quad(corner, corner + 1, corner + columns + 1, corner + columns);
            }
    }

    public MeshBuilder Add(MeshBuilder other, Matrix4x4? transform = null)
    {
        int first = vertices.Count;
        foreach (Vertex vertex in other.vertices)
        {
            Vertex moved = vertex;
            if (transform is { } matrix)
            {
                moved.Position = Vector3.Transform(vertex.Position, matrix);
                moved.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, matrix));
            }
            vertices.Add(moved);
        }
        foreach (int index in other.indices) indices.Add(first + index);
        return this;
    }

    /// <summary>A ball with texture coordinates like a map's: u runs around it, v from the top down.</summary>
    public MeshBuilder Ball(Vector3 center, float radius, Rgba color, int sides = 16)
    {
        int first = vertices.Count;
        int rings = sides / 2 + 1;
        for (int ring = 0; ring < rings; ring++)
            for (int side = 0; side <= sides; side++)
            {
                var uv = new Vector2(side / (float)sides, ring / (rings - 1f));
                (float sin, float cos) = MathF.SinCos(uv.Y * MathF.PI);
                (float z, float x) = MathF.SinCos(uv.X * MathF.Tau);
                var outward = new Vector3(x * sin, cos, z * sin);
                Vertex(center + outward * radius, outward, color, uv);
            }
        ConnectGrid(first, sides + 1, rings);
        return this;
    }

    /// <summary>A round rod between two points, open at both ends.</summary>
    public MeshBuilder Rod(Vector3 from, Vector3 to, float fromRadius, float toRadius, Rgba color, int sides = 10)
    {
        Vector3 along = Vector3.Normalize(to - from);
        Vector3 side = Vector3.Normalize(Vector3.Cross(MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY, along));
        Vector3 other = Vector3.Cross(along, side);
        int first = vertices.Count;
        for (int end = 0; end < 2; end++)
            for (int i = 0; i <= sides; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * MathF.Tau / sides);
                Vector3 outward = side * cos + other * sin;
                Vector3 point = end == 0 ? from + outward * fromRadius : to + outward * toRadius;
                Vertex(point, outward, color, new Vector2(i / (float)sides, end));
            }
        ConnectGrid(first, sides + 1, 2);
        return this;
    }

    /// <summary>A box with sharp edges.</summary>
    public MeshBuilder Box(Vector3 center, Vector3 size, Rgba color)
    {
        ReadOnlySpan<Vector3> faces = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        foreach (Vector3 face in faces)
        {
            Vector3 right = MathF.Abs(face.Y) > 0f ? Vector3.UnitX : Vector3.UnitY;
            Vector3 up = Vector3.Cross(face, right);
            int first = vertices.Count;
            Vertex(center + size * (face - right - up) / 2f, face, color, new Vector2(0, 0));
            Vertex(center + size * (face + right - up) / 2f, face, color, new Vector2(1, 0));
            Vertex(center + size * (face + right + up) / 2f, face, color, new Vector2(1, 1));
            Vertex(center + size * (face - right + up) / 2f, face, color, new Vector2(0, 1));
            Quad(first, first + 1, first + 2, first + 3);
        }
        return this;
    }

    public Mesh Build(string name = "") => new(name, [.. vertices], [.. indices.Select(index => checked((ushort)index))]);
}
