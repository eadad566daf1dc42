namespace Plumefrolic;

/// <summary>Fades a whole UI group.</summary>
public sealed class TweenAlphaCanvasUI : TweenBase
{
    public float from_;
    public float to_;

    protected override void Show(float fraction)
    {
        if (Target.Object.TryGet(out UIGroup? group)) group.Alpha = from_ + (to_ - from_) * fraction;
    }
}
