/*
 * Returns a copy with one coordinate shifted, so the caller must use the result.
 */
using System.Numerics;

namespace Plumefrolic;

public static class Vector2Extensions
{
    public static Vector2 AddX(this Vector2 vector, float value) => vector with { X = vector.X + value };

    public static Vector2 AddY(this Vector2 vector, float value) => vector with { Y = vector.Y + value };
}
