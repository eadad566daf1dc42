using System.Numerics;

namespace Q4;

/// <summary>The sizes of a control when it is pressed and released.</summary>
public static class ScaleValue
{
    public static readonly Vector3 downScaleValue = new(0.9f, 0.9f, 1f);
    public static readonly Vector3 upScaleValue = Vector3.One;
}
