namespace Plumefrolic;

/// <summary>Calls a function when the player touches anything else.</summary>
public sealed class UIDeselectHandler : Component, ISelected
{
    public Action? DeselectCallback { get; set; }

    public void OnSelected()
    {
    }

    public void OnDeselected() => DeselectCallback?.Invoke();
}
