using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Wraps a net of triangles around a solid that is given by its distance function: one vertex in each cell that the surface crosses,
/// pulled onto the surface.
/// </summary>
sealed class SurfaceNet(Func<Vector3, float> distance, Vector3 low, Vector3 high, float cellSize)
{
    /// <summary>The grid starts one cell outside, because a surface that cuts the first cell would stay open.</summary>
    readonly Vector3 origin = low - new Vector3(cellSize);

    readonly int columns = (int)((high.X - low.X) / cellSize) + 3;
    readonly int rows = (int)((high.Y - low.Y) / cellSize) + 3;
    readonly int layers = (int)((high.Z - low.Z) / cellSize) + 3;

    public MeshBuilder Build(Func<Vector3, Vector3, Rgba> color, Func<Vector3, Vector2> uv)
    {
        float[] grid = Sample();
        var mesh = new MeshBuilder();
        var vertexIndices = new int[grid.Length];
        Array.Fill(vertexIndices, -1);
        for (int z = 0; z < layers - 1; z++)
            for (int y = 0; y < rows - 1; y++)
                for (int x = 0; x < columns - 1; x++)
                {
                    if (FindCrossing(grid, x, y, z) is not { } offset) continue;
                    Vector3 point = origin + (new Vector3(x, y, z) + offset) * cellSize;
                    for (int i = 0; i < 2; i++) point -= NormalAt(point) * Math.Clamp(distance(point), -cellSize / 2f, cellSize / 2f);
                    Vector3 normal = NormalAt(point);
                    vertexIndices[Index(x, y, z)] = mesh.Vertex(point, normal, color(point, normal), uv(point));
                }
        JoinVertices(mesh, grid, vertexIndices);
        return mesh;
    }

    int Index(int x, int y, int z) => (z * rows + y) * columns + x;

    float[] Sample()
    {
        var grid = new float[columns * rows * layers];
        Parallel.For(0, layers, z =>
        {
            for (int y = 0; y < rows; y++)
                for (int x = 0; x < columns; x++)
                    grid[Index(x, y, z)] = distance(origin + new Vector3(x, y, z) * cellSize);
        });
        return grid;
    }

    /// <summary>The mean of the points where the surface cuts the cell's twelve edges, or null if it cuts none.</summary>
    Vector3? FindCrossing(float[] grid, int x, int y, int z)
    {
        Vector3 sum = Vector3.Zero;
        int count = 0;
        for (int cellCorner = 0; cellCorner < 8; cellCorner++)
            for (int axis = 0; axis < 3; axis++)
            {
                int other = cellCorner | 1 << axis;
                if (other == cellCorner) continue;
                (Vector3 from, Vector3 to) = (Corner(cellCorner), Corner(other));
                float a = grid[Index(x + (int)from.X, y + (int)from.Y, z + (int)from.Z)];
                float b = grid[Index(x + (int)to.X, y + (int)to.Y, z + (int)to.Z)];
                if (a < 0f == b < 0f) continue;
                sum += Vector3.Lerp(from, to, a / (a - b));
                count++;
            }
        return count == 0 ? null : sum / count;
    }

    static Vector3 Corner(int number) => new(number & 1, number >> 1 & 1, number >> 2);

    Vector3 NormalAt(Vector3 point)
    {
        float step = cellSize / 4f;
        var slope = new Vector3(
            distance(point + Vector3.UnitX * step) - distance(point - Vector3.UnitX * step),
            distance(point + Vector3.UnitY * step) - distance(point - Vector3.UnitY * step),
            distance(point + Vector3.UnitZ * step) - distance(point - Vector3.UnitZ * step));
        return slope.LengthSquared() < 1e-14f ? Vector3.UnitY : Vector3.Normalize(slope);
    }

    /// <summary>Each edge of the grid that the surface cuts joins the vertices of the four cells around it.</summary>
    void JoinVertices(MeshBuilder mesh, float[] grid, int[] vertexIndices)
    {
        for (int z = 1; z < layers - 1; z++)
            for (int y = 1; y < rows - 1; y++)
                for (int x = 1; x < columns - 1; x++)
                {
                    bool isInside = grid[Index(x, y, z)] < 0f;
                    if (isInside != grid[Index(x + 1, y, z)] < 0f)
                        Quad(Index(x, y - 1, z - 1), Index(x, y, z - 1), Index(x, y, z), Index(x, y - 1, z));
                    if (isInside != grid[Index(x, y + 1, z)] < 0f)
                        Quad(Index(x - 1, y, z - 1), Index(x - 1, y, z), Index(x, y, z), Index(x, y, z - 1));
                    if (isInside != grid[Index(x, y, z + 1)] < 0f)
                        Quad(Index(x - 1, y - 1, z), Index(x, y - 1, z), Index(x, y, z), Index(x - 1, y, z));

                    void Quad(int a, int b, int c, int d)
                    {
                        (a, b, c, d) = (vertexIndices[a], vertexIndices[b], vertexIndices[c], vertexIndices[d]);
                        if (a < 0 || b < 0 || c < 0 || d < 0) return;
                        if (isInside) mesh.Quad(a, b, c, d);
                        else mesh.Quad(a, d, c, b);
                    }
                }
    }
}
