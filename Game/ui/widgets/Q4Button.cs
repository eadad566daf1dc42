namespace Plumefrolic;

/// <summary>
/// The game's button. It plays a sound, can play an animation before the click, and can be blocked by name during a tutorial.
/// </summary>
public class Q4Button : Button
{
    /// <summary>Whether the click is sent at once instead of after the press animation.</summary>
    public bool isWaitingAnimationIgnore;

    /// <summary>Whether the button can be blocked by its name.</summary>
    public bool registerToUIManager = true;

    PressControl press => field ??= new PressControl(this);

    /// <summary>Raised when the button is pressed, before it is known whether this becomes a click.</summary>
    public UIEvent OnDown { get; } = new();

    public bool q4Interactable => press.IsAllowed;

    /// <summary>Called at once, and after each change of whether the button can be used.</summary>
    public Action<bool>? OnInteractable { set => press.SetInteractableCallback(value); }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (registerToUIManager) press.Register(IsInteractable);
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
        UIManager.Instance?.ButtonDownCallback?.Invoke(Object.Name);
        base.OnPointerDown(pointer);
        UIButtonEffectCamera.Instance?.Show(pointer, Rect);
        OnDown.Raise();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (Usable && press.IsAllowed) press.PlayPressAnimation(isWaitingAnimationIgnore, Click);
    }

    void Click()
    {
        UISound.PlayClick(Object);
        if (UIManager.Instance?.ButtonClickWaitFlagCallback is { } wait) wait(Object.Name, RaiseClick);
        else RaiseClick();
    }

    void RaiseClick()
    {
        UIManager.Instance?.ButtonClickCallback?.Invoke(Object.Name);
        Clicked.Raise();
    }
}
