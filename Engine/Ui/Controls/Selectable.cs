namespace Engine;

/// <summary>Something that can be pressed, and shows it.</summary>
public abstract class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float PressDuration = 0.06f;
    const float ReleaseDuration = 0.11f;

    /// <summary>The share of its lip that a face sinks.</summary>
    const float Depth = 0.6f;

    static readonly Color Dark = new(0.82f, 0.82f, 0.82f);

    bool held;
    bool inside;
    float depth;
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

    protected override void OnDisabled() => (held, inside) = (false, false);

    protected override void OnFrame()
    {
        SelectableState now = CurrentState;
        if (now != state) DoTransition(now, instant: false);
        float goal = state == SelectableState.Pressed && Transition == Transition.Sink ? 1f : 0f;
        if (depth == goal) return;
        depth = goal > depth ? Math.Min(goal, depth + Clock.RealDelta / PressDuration)
            : Math.Max(goal, depth - Clock.RealDelta / ReleaseDuration);
        ShowDepth();
    }

    SelectableState CurrentState =>
        !Usable ? SelectableState.Disabled
        : held && inside ? SelectableState.Pressed
        : inside ? SelectableState.Highlighted
        : SelectableState.Normal;

    /// <summary>Shows a state, which holds until the control's own state changes.</summary>
    public virtual void DoTransition(SelectableState state, bool instant)
    {
        this.state = state;
        if (Target is Leaf leaf) leaf.Disabled = state == SelectableState.Disabled && Transition != Transition.None;
        if (!instant) return;
        depth = state == SelectableState.Pressed && Transition == Transition.Sink ? 1f : 0f;
        ShowDepth();
    }

    void ShowDepth()
    {
        if (Target is Leaf { Lip: > 0f } leaf) leaf.Sunk = leaf.Lip * Depth * depth;
        else if (Target is not null) Target.Tint = Color.Lerp(Color.White, Dark, depth);
    }

    public virtual void OnPointerDown(PointerEvent pointer) => held = Usable;

    public virtual void OnPointerUp(PointerEvent pointer) => held = false;

    public virtual void OnPointerEnter(PointerEvent pointer) => inside = true;

    public virtual void OnPointerExit(PointerEvent pointer) => inside = false;
}
