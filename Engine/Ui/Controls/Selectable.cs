/*
 * Turns pointer events into one of four visual states and animates the press. The pointer handlers
 * only record isHeld and isInside; each frame OnFrame derives the current state from them and from
 * Usable, and calls DoTransition when it differs from the stored one. It then moves pressProgress
 * towards 0 or 1, which ApplyPressProgress shows on Target.
 */
namespace Engine;

/// <summary>Something that can be pressed, and shows it.</summary>
public abstract class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float PressDuration = 0.06f;
    const float ReleaseDuration = 0.11f;

    /// <summary>The share of its lip that a face sinks.</summary>
    const float PressDepth = 0.6f;

    static readonly Color PressedTint = new(0.82f, 0.82f, 0.82f);

    /// <summary>
    /// Stays true while the pointer slides off, so that coming back shows the pressed state again.
    /// </summary>
    bool isHeld;
    bool isInside;
    float pressProgress;
    SelectableState state;

    public bool Interactable { get; set; } = true;

    /// <summary>When the control's visual states are turned on again, it immediately shows the current one.</summary>
    public Transition Transition
    {
        get;
        set
        {
            field = value;
            if (Running && value != Transition.None) DoTransition(CurrentState, instant: false);
        }
    } = Transition.Sink;

    /// <summary>The graphic that shows the states; by default the first one of the object.</summary>
    [Optional] public Graphic? Target { get; set; }

    /// <summary>Whether the control and all groups around it answer now.</summary>
    public bool Usable
    {
        // Walks up from the control's own object. A group that isn't interactable blocks even if
        // it ignores its parents, because that is checked first.
        get
        {
            if (!Interactable) return false;
            for (Transform? node = Transform; node is not null; node = node.Parent)
            {
                if (node.Object.Get<UIGroup>() is not { } group) continue;
                if (!group.Interactable) return false;
                if (group.IgnoreParents) return true;
            }
            return true;
        }
    }

    protected override void OnCreated() => Target ??= Object.Get<Graphic>();

    protected override void OnEnabled() => DoTransition(CurrentState, instant: true);

    /// <summary>
    /// Components that aren't running get no pointer events, so a release or exit could be missed
    /// and leave these flags set.
    /// </summary>
    protected override void OnDisabled() => (isHeld, isInside) = (false, false);

    protected override void OnFrame()
    {
        SelectableState currentState = CurrentState;
        if (currentState != state) DoTransition(currentState, instant: false);
        float targetProgress = state == SelectableState.Pressed && Transition == Transition.Sink ? 1f : 0f;
        if (pressProgress == targetProgress) return;
        // Linear steps: a frame of 0.03 s adds half a press. Min and Max stop exactly at the
        // target, which the equality check above relies on.
        pressProgress = targetProgress > pressProgress ? Math.Min(targetProgress, pressProgress + Clock.RealDelta / PressDuration)
            : Math.Max(targetProgress, pressProgress - Clock.RealDelta / ReleaseDuration);
        ApplyPressProgress();
    }

    SelectableState CurrentState =>
        !Usable ? SelectableState.Disabled
        : isHeld && isInside ? SelectableState.Pressed
        : isInside ? SelectableState.Highlighted
        : SelectableState.Normal;

    /// <summary>Shows a state, which holds until the control's own state changes.</summary>
    public virtual void DoTransition(SelectableState state, bool instant)
    {
        this.state = state;
        if (Target is Leaf leaf) leaf.Disabled = state == SelectableState.Disabled && Transition != Transition.None;
        // Without instant, pressProgress stays as it is and OnFrame animates it from there.
        if (!instant) return;
        pressProgress = state == SelectableState.Pressed && Transition == Transition.Sink ? 1f : 0f;
        ApplyPressProgress();
    }

    void ApplyPressProgress()
    {
        // With a lip of 10 and half the progress, the face sinks by 10 * 0.6 * 0.5 = 3.
        if (Target is Leaf { Lip: > 0f } leaf) leaf.PressDepth = leaf.Lip * PressDepth * pressProgress;
        else if (Target is not null) Target.Tint = Color.Lerp(Color.White, PressedTint, pressProgress);
    }

    /// <summary>
    /// A press that begins while the control is unusable doesn't count as held if it becomes usable
    /// before the release.
    /// </summary>
    public virtual void OnPointerDown(PointerEvent pointer) => isHeld = Usable;

    public virtual void OnPointerUp(PointerEvent pointer) => isHeld = false;

    public virtual void OnPointerEnter(PointerEvent pointer) => isInside = true;

    public virtual void OnPointerExit(PointerEvent pointer) => isInside = false;
}
