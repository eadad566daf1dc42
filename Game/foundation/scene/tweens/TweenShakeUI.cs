using System.Numerics;

namespace Plumefrolic;

/// <summary>Shakes a UI rectangle around its anchored position.</summary>
public sealed class TweenShakeUI : TweenShake
{
    protected override Vector2 CurrentPosition
    {
        get => ((UIRect)Target).AnchoredPosition;
        set => ((UIRect)Target).AnchoredPosition = value;
    }
}
