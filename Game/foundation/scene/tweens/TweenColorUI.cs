namespace Plumefrolic;

/// <summary>Animates the colour of an object's pictures.</summary>
public sealed class TweenColorUI : TweenBase
{
    public Color from_;
    public Color to_;

    protected override void Show(float fraction)
    {
        foreach (Component component in Target.Object.Components)
            if (component is Image or TextureImage) ((Graphic)component).Color = Color.Lerp(from_, to_, fraction);
    }
}
