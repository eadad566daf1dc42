namespace Plumefrolic;

/// <summary>Fades the pictures and texts of one object.</summary>
public sealed class TweenAlphaUI : TweenBase
{
    public float from_;
    public float to_;

    protected override void Show(float fraction)
    {
        foreach (Component component in Target.Object.Components)
            if (component is Graphic graphic) graphic.Color = graphic.Color.WithAlpha(from_ + (to_ - from_) * fraction);
    }
}
