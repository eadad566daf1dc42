using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <content>Distances and angles on the course, where y is the height.</content>
public static partial class CUtil
{
    const float DegreesPerRadian = 57.29578f;

    public static float GetDistXZ(Vector3 p0, Vector3 p1) => GetMagnitudeXZ(p0 - p1);

    public static float GetDistY(Vector3 p0, Vector3 p1) => MathF.Abs(p0.Y - p1.Y);

    public static float GetMagnitudeXZ(Vector3 v) => MathF.Sqrt(v.X * v.X + v.Z * v.Z);

    public static float GetAngleXZ(Vector3 p0, Vector3 p1) => MathF.Atan2(p0.X - p1.X, p0.Z - p1.Z) * DegreesPerRadian + 90f;

    /// <summary>Degrees between two slopes, given as the rise over one metre.</summary>
    public static float GetAngleY(Vector3 p0, Vector3 p1)
    {
        float lengths = MathF.Sqrt((p0.Y * p0.Y + 1f) * (p1.Y * p1.Y + 1f));
        return lengths < 1e-15f ? 0f : MathF.Acos(Math.Clamp((p0.Y * p1.Y + 1f) / lengths, -1f, 1f)) * DegreesPerRadian;
    }

    public static Vector3 GetVectorXZ(Vector3 v) => v with { Y = 0f };

    public static Vector3 GetVectorY(Vector3 v) => new(0f, v.Y, 0f);

    public static string GetVectorStr(Vector3 v) => string.Create(CultureInfo.InvariantCulture, $"({v.X}, {v.Y}, {v.Z})");

    public static bool IsNearVector3(Vector3 a, Vector3 b, float limit) => Vector3.Distance(a, b) <= limit;

    /// <summary>
    /// Rotates in the opposite direction to a transform with the same angle. Whirlwinds turn balls with it, so the result is the same on
    /// every system.
    /// </summary>
    public static Vector3 GetVectorRotateAroundYAxis(Vector3 p, Vector3 pivot, float angle)
    {
        (float sin, float cos) = (BallMaths.Sin(CConst.D2R * angle), BallMaths.Cos(CConst.D2R * angle));
        Vector3 d = p - pivot;
        return pivot + new Vector3(d.X * cos - d.Z * sin, d.Y, d.X * sin + d.Z * cos);
    }

    /// <summary>
    /// How the ground slopes across and along a level direction, in degrees: positive where it rises to the right and ahead.
    /// </summary>
    public static void GetSlope(Vector3 normal, Vector3 forward, out float slopelr, out float slopefb)
    {
        Vector3 side = Vector3.Cross(Vector3.UnitY, forward);
        slopelr = GetSlopeAngle(forward, normal, side);
        slopefb = GetSlopeAngle(side, normal, forward);
    }

    static float GetSlopeAngle(Vector3 axis, Vector3 normal, Vector3 direction)
    {
        float rise = Vector3.Dot(Vector3.Cross(axis, Vector3.Cross(normal, axis)), direction);
        return MathF.Acos(Math.Clamp(rise, -1f, 1f)) * CConst.R2D - 90f;
    }

    /// <summary>
    /// Pulls a point towards its target until it is within the spring's length. Courses pull balls with it, so the result is the same on
    /// every system.
    /// </summary>
    public static Vector3 SpringDamp(Vector3 current, Vector3 target, float springconst, float springlen, float runtime)
    {
        float factor = GetSpringFactor(springconst);
        for (int steps = GetSpringStepCount(runtime); steps > 0; steps--)
        {
            float distance = BallMaths.Length(current - target);
            if (distance < springlen || distance <= 0.00001f) break;
            current += (current - target) / distance * (factor * (springlen - distance));
        }
        return current;
    }

    public static Vector2 SpringDamp(Vector2 current, Vector2 target, float springconst, float runtime)
    {
        Vector3 result = SpringDamp(new Vector3(current, 0f), new Vector3(target, 0f), springconst, 0f, runtime);
        return new Vector2(result.X, result.Y);
    }
}
