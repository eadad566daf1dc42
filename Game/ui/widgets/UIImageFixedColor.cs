namespace Plumefrolic;

/// <summary>Keeps an image in its colour, whatever greys or darkens the control that it lies on.</summary>
public sealed class UIImageFixedColor : Component
{
    public Color fixedColor = Color.Black;

    Image image = null!;

    protected override void OnCreated()
    {
        image = Object.Get<Image>()!;
        image.SaysWhy = true;
    }

    protected override void OnFrame() => (image.Color, image.Tint) = (fixedColor, Color.White);
}
