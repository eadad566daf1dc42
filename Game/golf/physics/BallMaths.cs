using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Vector maths for the ball. Every player must see the same shot, so each operation is written out: the library's vector functions may
/// fuse or reorder sums, and its single-precision angle functions differ between systems.
/// </summary>
static class BallMaths
{
    const float MinLength = 1e-5f;

    public static readonly Vector3 Up = Vector3.UnitY;

    public static float Dot(Vector3 a, Vector3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;

    public static Vector3 Cross(Vector3 a, Vector3 b) =>
        new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);

    public static float Length(Vector3 v) => MathF.Sqrt(v.X * v.X + v.Y * v.Y + v.Z * v.Z);

    public static float LengthXZ(Vector3 v) => MathF.Sqrt(v.X * v.X + v.Z * v.Z);

    public static float DistanceXZ(Vector3 a, Vector3 b) => LengthXZ(a - b);

    /// <summary>The unit vector, or zero for a vector of almost no length.</summary>
    public static Vector3 Unit(Vector3 v)
    {
        float length = Length(v);
        return length > MinLength ? new Vector3(v.X / length, v.Y / length, v.Z / length) : Vector3.Zero;
    }

    public static Vector3 UnitXZ(Vector3 v) => Unit(new Vector3(v.X, 0f, v.Z));

    public static Vector3 Reflect(Vector3 v, Vector3 normal) => v - normal * (2f * Dot(v, normal));

    /// <summary>Degrees between two vectors, 0 when one of them has no length.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengthProduct = MathF.Sqrt(Dot(a, a) * Dot(b, b));
        return lengthProduct < 1e-15f ? 0f : (float)(Math.Acos(Math.Clamp(Dot(a, b) / lengthProduct, -1f, 1f)) * (180.0 / Math.PI));
    }

    public static float Sin(float radians) => (float)Math.Sin(radians);

    public static float Cos(float radians) => (float)Math.Cos(radians);

    public static float Asin(float sine) => (float)Math.Asin(sine);

    public static float Atan(float tangent) => (float)Math.Atan(tangent);

    public static float Lerp(float from, float to, float ratio) => from + (to - from) * ratio;

    public static float Fraction(float value) => value - MathF.Truncate(value);
}
