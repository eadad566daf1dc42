using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A line through points in the world.</summary>
public sealed class LineRenderer() : RibbonRenderer(initialCapacity: 16)
{
    public List<Vector3> Points { get; set; } = [];

    /// <summary>Points are measured from the object, not from the world's origin.</summary>
    public bool Local { get; set; }

    private protected override ReadOnlySpan<Vector3> Line => CollectionsMarshal.AsSpan(Points);

    private protected override Matrix4x4 ToWorld => Local ? Transform.ToWorld : Matrix4x4.Identity;
}
