namespace Plumefrolic;

/// <summary>A scroll view that can be disabled, or blocked by name. It notifies others of drags.</summary>
public sealed class Q4ScrollRect : ScrollView
{
    public bool registToUIManager = true;

    bool templateHorizontal;
    bool templateVertical;
    bool q4Interactable = true;
    bool isBeforeInteractable;
    Action<bool>? onInteractable;

    public event Action<PointerEvent>? onBeginDrag, onDrag, onEndDrag, onScroll, onInitializePotentialDrag;

    /// <summary>Whether the view can be scrolled. Enabling it restores the directions of the template.</summary>
    public bool interactable
    {
        get => Horizontal || Vertical;
        set => (Horizontal, Vertical) = (value && templateHorizontal, value && templateVertical);
    }

    public Action<bool>? OnInteractable
    {
        set
        {
            onInteractable = value;
            value?.Invoke(interactable);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        (templateHorizontal, templateVertical) = (Horizontal, Vertical);
        isBeforeInteractable = interactable;
        if (registToUIManager) UIManager.Instance?.AddQ4ButtonInteractableCallback(Object, IsInteractable);
    }

    protected override void OnDestroyed() => UIManager.Instance?.RemoveInteractableCallback(Object);

    public void IsInteractable(bool isInteractable) => q4Interactable = isInteractable;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (interactable == isBeforeInteractable) return;
        isBeforeInteractable = interactable;
        onInteractable?.Invoke(isBeforeInteractable);
    }

    public override bool CanBeMoved => base.CanBeMoved && interactable && q4Interactable;

    public override void OnDragReady(PointerEvent pointer)
    {
        if (!CanBeMoved) return;
        base.OnDragReady(pointer);
        onInitializePotentialDrag?.Invoke(pointer);
    }

    public override void OnDragBegin(PointerEvent pointer)
    {
        if (!CanBeMoved) return;
        base.OnDragBegin(pointer);
        onBeginDrag?.Invoke(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (!CanBeMoved) return;
        base.OnDrag(pointer);
        onDrag?.Invoke(pointer);
    }

    /// <summary>A drag that started before the view was blocked must still end, because otherwise the view would never stop.</summary>
    public override void OnDragEnd(PointerEvent pointer)
    {
        base.OnDragEnd(pointer);
        if (CanBeMoved) onEndDrag?.Invoke(pointer);
    }

    public override void OnScroll(PointerEvent pointer)
    {
        if (!CanBeMoved) return;
        base.OnScroll(pointer);
        onScroll?.Invoke(pointer);
    }
}
