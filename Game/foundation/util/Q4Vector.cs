using System.Numerics;

namespace pv;

/// <summary>Multiply by one of these to mirror a vector; and two anchor points.</summary>
public static class Q4Vector
{
    public static readonly Vector3 xFlip = new(-1f, 1f, 1f);
    public static readonly Vector3 yFlip = new(1f, -1f, 1f);
    public static readonly Vector3 zFlip = new(1f, 1f, -1f);
    public static readonly Vector3 xyFlip = new(-1f, -1f, 1f);
    public static readonly Vector3 xyzFlip = new(-1f, -1f, -1f);
    public static readonly Vector2 MiddleLeft = new(0f, 0.5f);
    public static readonly Vector2 MiddleRight = new(1f, 0.5f);
}
