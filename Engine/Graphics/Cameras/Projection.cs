using System.Numerics;

namespace Engine;

/// <summary>
/// The matrices between the world and the picture. This is the only place that converts the left-handed world to the graphics card's
/// conventions, with depths from -1 to 1.
/// </summary>
public static class Projection
{
    public static Matrix4x4 View(Vector3 eye, Quaternion rotation)
    {
        Matrix4x4 view = Matrix4x4.Transpose(Matrix4x4.CreateFromQuaternion(rotation));
        view.Translation = -Vector3.Transform(eye, Quaternion.Conjugate(rotation));
        return view;
    }

    public static Matrix4x4 Perspective(float verticalDegrees, float aspect, float near, float far)
    {
        float scale = 1f / MathF.Tan(verticalDegrees * MathF.PI / 360f);
        return new Matrix4x4(
            scale / aspect, 0, 0, 0,
            0, scale, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2f * far * near / (far - near), 0);
    }

    public static Matrix4x4 Orthographic(float halfWidth, float halfHeight, float near, float far) => new(
        1f / halfWidth, 0, 0, 0,
        0, 1f / halfHeight, 0, 0,
        0, 0, 2f / (far - near), 0,
        0, 0, -(far + near) / (far - near), 1);
}
