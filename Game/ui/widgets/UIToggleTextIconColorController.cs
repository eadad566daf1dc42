namespace Plumefrolic;

/// <summary>Changes the colour of texts and icons on a toggle when it is switched on or off.</summary>
public sealed class UIToggleTextIconColorController : Component
{
    public Graphic[] affectedGraphicsList;
    public Color onColor = Color.White;
    public Color offColor = Color.Black;

    protected override void OnCreated()
    {
        Toggle toggle = Object.Get<Toggle>()!;
        toggle.AppearanceUpdated += OnToggle;
        OnToggle(toggle.IsOn);
    }

    void OnToggle(bool isOn)
    {
        foreach (Graphic graphic in affectedGraphicsList) graphic.Color = isOn ? onColor : offColor;
    }
}
