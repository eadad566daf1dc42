using System.Numerics;

namespace Plumefrolic;

/// <summary>Lays its children on a circle, from the top to the right.</summary>
public sealed class UI_ArrangeCircle : Component
{
    public float radius;

    /// <summary>Degrees from one to the next.</summary>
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
