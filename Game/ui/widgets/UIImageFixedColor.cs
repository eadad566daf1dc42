namespace Plumefrolic;

/// <summary>Keeps the colour of an image when its control is greyed out or darkened.</summary>
public sealed class UIImageFixedColor : Component
{
    public Color fixedColor = Color.Black;

    Image image = null!;

    protected override void OnCreated()
    {
        image = Object.Get<Image>()!;
        image.KeepsColorWhenDisabled = true;
    }

    protected override void OnFrame() => (image.Color, image.Tint) = (fixedColor, Color.White);
}
