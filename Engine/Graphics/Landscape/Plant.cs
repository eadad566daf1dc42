using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One tree, bush or tuft, laid out as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct Plant
{
    readonly Vector4 place;
    readonly Vector4 form;

    /// <param name="turn">About the upright, in degrees.</param>
    /// <param name="tone">From 0 to 1: darker and bluer to lighter and yellower than its kind.</param>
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
