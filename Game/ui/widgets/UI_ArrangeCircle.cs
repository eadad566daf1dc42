using System.Numerics;

namespace Plumefrolic;

/// <summary>Arranges its children in a circle, clockwise from the top.</summary>
public sealed class UI_ArrangeCircle : Component
{
    public float radius;

    /// <summary>The angle between neighbours in degrees.</summary>
    public float angleGap;

    protected override void OnStarted()
    {
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * angleGap * CConst.D2R);
            ((UIRect)Transform.Child(i)).AnchoredPosition = new Vector2(sin, cos) * radius;
        }
    }
}
