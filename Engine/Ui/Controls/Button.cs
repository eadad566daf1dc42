namespace Engine;

/// <summary>Something to click.</summary>
public class Button : Selectable, IPointerClick
{
    public UIEvent Clicked { get; set; } = new();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (Usable) Clicked.Raise();
    }
}
