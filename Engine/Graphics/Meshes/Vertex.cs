using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex of a mesh, in the graphics card's memory layout.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector3 position, Vector3 normal, Vector2 uv, Rgba color)
{
    public Vector3 Position = position;
    public Vector3 Normal = normal;
    public Vector2 Uv = uv;
    public Rgba Color = color;

    public Vertex(Vector3 position, Vector3 normal) : this(position, normal, Vector2.Zero, Rgba.White) { }

    internal const int Size = 36;
}
