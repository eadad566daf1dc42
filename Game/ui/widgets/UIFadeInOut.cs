namespace Q4;

/// <summary>The one full-screen fade: it covers everything below a window layer with a colour, or uncovers it.</summary>
public sealed class UIFadeInOut : Component
{
    readonly List<UIFadeInOutControl> fadeInOutControlList = [];

    /// <summary>Whether an action is waiting for the screen to be dark. It must not be lost, so other fades are ignored.</summary>
    public bool IsActionPending { get; private set; }

    public bool IsPlaying => fadeInOutControlList.Exists(static control => control.IsPlaying);

    protected override void OnCreated() => Object.GetAllInChildren(fadeInOutControlList);

    public UIFadeInOutControl? GetFadingControl(eFadingEffectType type) =>
        fadeInOutControlList.Find(control => control.FadingEffectType == type);

    public UIFadeInOutControl? GetFadingControl(eFadingType type) => fadeInOutControlList.Find(control => control.FadingType == type);

    /// <param name="canvasElement">Any rectangle of the canvas that the fade should cover.</param>
    /// <param name="duration">If negative, nothing happens.</param>
    /// <param name="wait">The delay in real seconds.</param>
    public void StartColorFadeInOut(eFadingType fadingType, Color color, float duration, UIRect canvasElement,
        Action? finishCallback = null,
        float wait = -1f, bool isInputBlock = true)
    {
        if (duration < 0f || IsActionPending) return;
        Transform canvas = canvasElement.Object.GetInParents<UICanvas>()!.Transform;
        if (!ReferenceEquals(Transform.Parent, canvas))
        {
            Transform.SetParent(canvas, keepWorld: false);
            Rect.Fill();
        }
        Transform.MoveToFront();
        foreach (UIFadeInOutControl control in fadeInOutControlList) control.Interrupt();
        if (GetFadingControl(eFadingEffectType.color) is not { } fade) return;
        fade.FadeInOutAttribute.Set(color, duration, wait, isInputBlock, finishCallback);
        fade.StartFadeInOut(fadingType);
    }

    /// <summary>Covers the screen and then runs an action. Other fades are ignored meanwhile.</summary>
    public void FadeOutAndRun(float duration, UIRect canvasElement, Action action)
    {
        if (IsActionPending) return;
        StartColorFadeInOut(eFadingType.fadeOut, Color.Black, duration, canvasElement, () =>
        {
            IsActionPending = false;
            action();
        });
        IsActionPending = true;
    }
}
