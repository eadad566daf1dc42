namespace Plumefrolic;

/// <summary>An input field that can be blocked by its name.</summary>
public sealed class Q4InputField : InputField
{
    public bool registerToUIManager = true;

    PressControl press => field ??= new PressControl(this);

    public UIEvent onDown { get; } = new();

    /// <summary>Raised by a press, even while the field is blocked.</summary>
    public UIEvent onForcePointerDown { get; } = new();

    public Action<bool>? OnInteractable { set => press.SetInteractableCallback(value); }

    protected override bool CanFocus => press.IsAllowed;

    /// <summary>Prevents the key that submits the text from also answering a message that has appeared meanwhile.</summary>
    protected override bool CanSubmit =>
        UIWindowManager.Instance is not { } windows || windows.UppermostPopup == Object.GetInParents<UIPopupBase>();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (registerToUIManager) press.Register(IsInteractable);
    }

    protected override void OnDestroyed() => press.Unregister();

    protected override void OnFrame()
    {
        base.OnFrame();
        press.ReportInteractable();
    }

    public void IsInteractable(bool isInteractable) => press.SetAllowed(isInteractable);

    /// <summary>Removes emoji and similar characters, which not all players can see.</summary>
    public void DisallowEmoji() => Changed.Add(text => Content = CUtil.FilterEmoji(text, surrogate: true));

    public override void OnPointerDown(PointerEvent pointer)
    {
        onForcePointerDown.Raise();
        if (!Usable || !press.IsAllowed) return;
        base.OnPointerDown(pointer);
        onDown.Raise();
    }
}
