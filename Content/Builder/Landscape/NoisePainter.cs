using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Paints one small, seamless texture that gives all outdoor surfaces some detail: cloudy noise in red, short strokes of grass in green,
/// clusters of leaves in blue, single specks in alpha.
/// </summary>
static class NoisePainter
{
    public const int Size = 512;

    const int StrokeCount = 15000;
    const int CellCount = 14;

    public static byte[] Paint()
    {
        float[] strokes = PaintStrokes();
        var pixels = new byte[Size * Size * 4];
        Parallel.For(0, Size, row =>
        {
            for (int column = 0; column < Size; column++)
            {
                var point = new Vector2(column, row) / Size;
                int texel = row * Size + column;
                float clouds = Math.Clamp((Noise.Layers(point.X * 6f, point.Y * 6f, 5, 1, 6) - 0.5f) * 1.9f + 0.5f, 0f, 1f);
                float cluster = Math.Clamp(1f - DistanceToCell(point * CellCount) * 0.95f, 0f, 1f);
                Rgba value = new Color(clouds, 0.5f + strokes[texel] / 2f, cluster, Noise.Hash(column / 2, row / 2, 9));
                (pixels[texel * 4], pixels[texel * 4 + 1], pixels[texel * 4 + 2], pixels[texel * 4 + 3]) = value;
            }
        });
        return pixels;
    }

    static float[] PaintStrokes()
    {
        var random = new RandomSource(3);
        var picture = new float[Size * Size];
        for (int i = 0; i < StrokeCount; i++)
        {
            (float x, float y) = (random.Range(0, Size), random.Range(0, Size));
            int length = random.Range(7, 19);
            float lean = MathF.Sin(random.Range(-0.55f, 0.55f));
            float shade = random.Range(-1f, 1f);
            for (int step = 0; step < length; step++)
            {
                int column = ((int)(x + lean * step) + Size) % Size;
                int row = ((int)y - step + Size) % Size;
                float strength = MathF.Sin(MathF.PI * (step + 1) / (length + 1)) * 0.75f;
                ref float texel = ref picture[row * Size + column];
                texel = Blending.Lerp(texel, shade, strength);
            }
        }
        return picture;
    }

    static float DistanceToCell(Vector2 point)
    {
        float nearest = float.MaxValue;
        (int column, int row) = ((int)point.X, (int)point.Y);
        for (int y = row - 1; y <= row + 1; y++)
            for (int x = column - 1; x <= column + 1; x++)
            {
                (int cellX, int cellY) = ((x + CellCount) % CellCount, (y + CellCount) % CellCount);
                var center = new Vector2(x + Noise.Hash(cellX, cellY, 7), y + Noise.Hash(cellX, cellY, 8));
                nearest = MathF.Min(nearest, Vector2.Distance(center, point));
            }
        return nearest;
    }
}
