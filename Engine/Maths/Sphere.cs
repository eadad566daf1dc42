using System.Numerics;

namespace Engine;

/// <summary>A sphere around an object, for quick visibility tests.</summary>
public readonly record struct Sphere(Vector3 Center, float Radius)
{
    /// <summary>The sphere transformed to another position and scale.</summary>
    public Sphere Transformed(in Matrix4x4 toWorld)
    {
        float scale = MathF.Sqrt(MathF.Max(RowLengthSquared(toWorld.M11, toWorld.M12, toWorld.M13),
            MathF.Max(RowLengthSquared(toWorld.M21, toWorld.M22, toWorld.M23), RowLengthSquared(toWorld.M31, toWorld.M32, toWorld.M33))));
        return new Sphere(Vector3.Transform(Center, toWorld), Radius * scale);
    }

    static float RowLengthSquared(float x, float y, float z) => x * x + y * y + z * z;
}
