namespace Plumefrolic;

/// <summary>The game's toggle. It works like <see cref="Q4Button"/>, but has already switched when it plays its sound.</summary>
public class Q4Toggle : Toggle
{
    public bool isWaitingAnimationIgnore;

    PressControl press => field ??= new PressControl(this);

    public bool q4Interactable => press.IsAllowed;

    public Action<bool>? OnInteractable { set => press.SetInteractableCallback(value); }

    protected override void OnCreated()
    {
        base.OnCreated();
        press.Register(IsInteractable);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        press.UnblockTouches();
    }

    protected override void OnDestroyed() => press.Unregister();

    protected override void OnFrame()
    {
        base.OnFrame();
        press.ReportInteractable();
    }

    public void IsInteractable(bool isInteractable) => press.SetAllowed(isInteractable);

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (!Usable || !press.IsAllowed) return;
        base.OnPointerDown(pointer);
        UIButtonEffectCamera.Instance?.Show(pointer, Rect);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (Usable && press.IsAllowed) press.PlayPressAnimation(isWaitingAnimationIgnore, Switch);
    }

    void Switch()
    {
        UIManager.Instance?.ButtonClickCallback?.Invoke(Object.Name);
        IsOn = !IsOn;
        UISound.PlayToggle(Object);
    }
}
