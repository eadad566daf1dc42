namespace Plumefrolic;

/// <summary>The dark background behind a popup. A touch on it closes the popup if that is allowed.</summary>
public sealed class UIBackgroundPopupCloser : Component, IPointerClick, IPointerDown, IPointerUp
{
    public bool registerToUIManager;

    bool interactable = true;

    public Func<bool>? CheckAction { get; set; }

    public Action? TouchDownAction { get; set; }

    public Action? TouchUpAction { get; set; }

    protected override void OnCreated()
    {
        if (registerToUIManager) UIManager.Instance?.AddQ4ButtonInteractableCallback(Object, IsInteractable);
    }

    protected override void OnDestroyed() => UIManager.Instance?.RemoveInteractableCallback(Object);

    public void IsInteractable(bool isInteractable) => interactable = isInteractable;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (interactable && CheckAction?.Invoke() != false && UIManager.Instance is { EnableBackButtonClose: true })
            UIWindowManager.Instance?.TouchBackButtonClose(false);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (interactable) TouchDownAction?.Invoke();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (interactable) TouchUpAction?.Invoke();
    }
}
