using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A tree, bush or tuft, in the graphics card's memory layout.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct Plant
{
    readonly Vector4 footAndTone;
    readonly Vector4 rotationAndSize;

    /// <param name="turn">The rotation about the vertical axis, in degrees.</param>
    /// <param name="tone">From 0 for darker and bluer than its kind to 1 for lighter and yellower.</param>
    public Plant(Vector3 foot, float size, float turn, float tone)
    {
        (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 180f);
        footAndTone = new Vector4(foot, tone);
        rotationAndSize = new Vector4(size * cos, size * sin, size, 0f);
    }

    public Vector3 Foot => new(footAndTone.X, footAndTone.Y, footAndTone.Z);

    public float Size => rotationAndSize.Z;

    internal const int Bytes = 32;
}
