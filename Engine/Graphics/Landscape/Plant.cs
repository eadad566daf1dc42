using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A tree, bush or tuft, in the graphics card's memory layout.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct Plant
{
    readonly Vector4 place;
    readonly Vector4 form;

    /// <param name="turn">The rotation about the vertical axis, in degrees.</param>
    /// <param name="tone">From 0 for darker and bluer than its kind to 1 for lighter and yellower.</param>
    public Plant(Vector3 foot, float size, float turn, float tone)
    {
        (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 180f);
        place = new Vector4(foot, tone);
        form = new Vector4(size * cos, size * sin, size, 0f);
    }

    public Vector3 Foot => new(place.X, place.Y, place.Z);

    public float Size => form.Z;

    internal const int Bytes = 32;
}
