using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves a UI rectangle relative to its anchored position.</summary>
public sealed class TweenMoveUI : TweenBase
{
    public Vector3 from_;
    public Vector3 to_;

    protected override void Show(float fraction)
    {
        Vector3 point = Vector3.Lerp(from_, to_, fraction);
        ((UIRect)Target).AnchoredPosition = new Vector2(point.X, point.Y);
    }
}
