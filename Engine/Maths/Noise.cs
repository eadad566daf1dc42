using System.Numerics;

namespace Engine;

/// <summary>Smooth randomness from 0 to 1 that is the same for the same point on every machine.</summary>
public static class Noise
{
    public static float Hash(int x, int y, int seed = 0)
    {
        unchecked
        {
            uint h = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
            h = (h ^ h >> 13) * 1274126177u;
            h = (h ^ h >> 16) * 2246822519u;
            h ^= h >> 13;
            return (h & 0xFFFFFF) / 16777215f;
        }
    }

    /// <param name="wrap">Repeats after this many units, for textures that tile; 0 for never.</param>
    public static float Value(float x, float y, int seed = 0, int wrap = 0)
    {
        (int column, int row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        (float u, float v) = (Fade(x - column), Fade(y - row));
        (int left, int right) = (Wrap(column, wrap), Wrap(column + 1, wrap));
        (int low, int high) = (Wrap(row, wrap), Wrap(row + 1, wrap));
        return Lerp(Lerp(Hash(left, low, seed), Hash(right, low, seed), u), Lerp(Hash(left, high, seed), Hash(right, high, seed), u), v);
    }

    public static float Value(Vector3 point, int seed = 0)
    {
        int layer = (int)MathF.Floor(point.Z);
        float fraction = point.Z - layer;
        fraction = fraction * fraction * (3f - 2f * fraction);
        return Lerp(Value(point.X, point.Y, seed + layer * 31), Value(point.X, point.Y, seed + (layer + 1) * 31), fraction);
    }

    /// <summary>Several sizes of noise on top of each other, each half as strong and twice as fine.</summary>
    public static float Layers(float x, float y, int layers, int seed = 0, int wrap = 0)
    {
        float sum = 0f;
        float strength = 0.5f;
        float total = 0f;
        for (int i = 0; i < layers; i++)
        {
            sum += strength * Value(x, y, seed + i * 17, wrap);
            total += strength;
            strength /= 2f;
            (x, y, wrap) = (x * 2f, y * 2f, wrap * 2);
        }
        return sum / total;
    }

    static int Wrap(int i, int wrap) => wrap == 0 ? i : (i % wrap + wrap) % wrap;

    static float Fade(float t) => t * t * t * (t * (t * 6f - 15f) + 10f);

    static float Lerp(float a, float b, float t) => a + (b - a) * t;
}
