namespace Plumefrolic;

/// <summary>Changes the colour of texts and icons on a button when it is enabled or disabled.</summary>
public sealed class UIButtonTextIconColorController : Component
{
    public Graphic[] affectedGraphicsList;
    public Color onColor = Color.White;
    public Color offColor = Color.Black;

    protected override void OnCreated() => Object.Get<Q4Button>()!.OnInteractable = OnInteractable;

    void OnInteractable(bool isInteractable)
    {
        foreach (Graphic graphic in affectedGraphicsList) graphic.Color = isInteractable ? onColor : offColor;
    }
}
