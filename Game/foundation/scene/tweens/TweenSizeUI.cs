using System.Numerics;

namespace Plumefrolic;

/// <summary>Changes the size of a UI rectangle.</summary>
public sealed class TweenSizeUI : TweenBase
{
    public Vector2 from_;
    public Vector2 to_;

    protected override void Show(float fraction) => ((UIRect)Target).SizeDelta = Vector2.Lerp(from_, to_, fraction);
}
