/*
 * Shifts x or y in a copy; z and the caller's own vector stay unchanged.
 */
using System.Numerics;

namespace Plumefrolic;

public static class Vector3Extensions
{
    public static Vector3 AddX(this Vector3 vector, float value) => vector with { X = vector.X + value };

    public static Vector3 AddY(this Vector3 vector, float value) => vector with { Y = vector.Y + value };
}
