using System.Numerics;

namespace Engine;

/// <summary>The ground's heights on a regular grid, for everything that stands or grows on it.</summary>
public sealed class HeightGrid(Vector2 corner, float step, int columns, float[] heights)
{
    public Vector2 Corner => corner;

    public float Step => step;

    public int Columns => columns;

    public IReadOnlyList<float> Heights => heights;

    /// <summary>The index of the nearest measured point, or null outside the grid.</summary>
    public int? IndexAt(float x, float z)
    {
        int column = (int)MathF.Round((x - corner.X) / step);
        int row = (int)MathF.Round((z - corner.Y) / step);
        return column < 0 || row < 0 || column >= columns || row >= heights.Length / columns ? null : row * columns + column;
    }

    public float At(float x, float z)
    {
        int rows = heights.Length / columns;
        float u = Math.Clamp((x - corner.X) / step, 0f, columns - 1.001f);
        float v = Math.Clamp((z - corner.Y) / step, 0f, rows - 1.001f);
        (int column, int row) = ((int)u, (int)v);
        int first = row * columns + column;
        float near = Blending.Lerp(heights[first], heights[first + 1], u - column);
        float far = Blending.Lerp(heights[first + columns], heights[first + columns + 1], u - column);
        return Blending.Lerp(near, far, v - row);
    }

    /// <summary>Rise by run.</summary>
    public float GetSteepness(float x, float z) =>
        new Vector2(At(x + step, z) - At(x - step, z), At(x, z + step) - At(x, z - step)).Length() / (2f * step);
}
