using System.Numerics;

namespace Q4;

/// <summary>The placement of a stored object in the world.</summary>
public sealed class Matrix
{
    /// <summary>Degrees about each axis.</summary>
    public float[] Rotation = new float[3];
    public float[] Position = new float[3];
    public float[] Scale = new float[3];

    public static Matrix At(Vector3 point, Vector3 degrees) =>
        new() { Rotation = [degrees.X, degrees.Y, degrees.Z], Position = [point.X, point.Y, point.Z], Scale = [1f, 1f, 1f] };

    public Quaternion GetRotation() => Turn.FromEuler(Read(Rotation));

    public Vector3 GetPosition() => Read(Position);

    public Vector3 GetScale() => Read(Scale);

    public void ApplyTo(Transform target) =>
        (target.Rotation, target.Position, target.LocalScale) = (GetRotation(), GetPosition(), GetScale());

    static Vector3 Read(float[] values) => new(values);
}
