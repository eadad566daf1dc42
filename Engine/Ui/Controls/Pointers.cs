using System.Numerics;

namespace Engine;

/// <summary>Tells the parts of the UI what fingers and the mouse do on them. What is drawn last is hit first.</summary>
public static class Pointers
{
    /// <summary>The id of the mouse while no button is down.</summary>
    const int HoverId = -1;

    static readonly List<PointerEvent> PressedPointers = [];
    static readonly Stack<PointerEvent> UnusedPointers = new();
    static readonly PointerEvent Mouse = new() { Id = HoverId };
    static readonly List<SceneObject> EnteredObjects = [];
    static readonly List<SceneObject> ObjectsUnderPointer = [];

    /// <summary>
    /// The longest time between the two clicks of a double click, in seconds. The second click belongs to the object that the first one
    /// hit. If another object has appeared there, it doesn't get the click, because the player can't have read it yet.
    /// </summary>
    const double DoubleClickInterval = 0.35;

    static (SceneObject? Target, Vector2 Position, double Time) lastClick;

    /// <summary>Whether a press would still count as the second half of a double click.</summary>
    public static bool HasJustClicked => lastClick.Target is not null && Clock.RealTime - lastClick.Time < DoubleClickInterval;

    /// <summary>
    /// Call this when a UI element keeps its appearance but gets a new meaning. Neither a press that began on it nor the second half of a
    /// double click counts for the new meaning.
    /// </summary>
    public static void CancelClicksOn(SceneObject element)
    {
        foreach (PointerEvent pointer in PressedPointers)
            if (IsIn(element, pointer.Pressed)) pointer.Clickable = false;
        if (IsIn(element, lastClick.Target)) lastClick.Target = element.Transform.Parent?.Object ?? element;
    }

    static bool IsIn(SceneObject element, SceneObject? touched)
    {
        for (Transform? node = touched?.Transform; node is not null; node = node.Parent)
            if (ReferenceEquals(node.Object, element)) return true;
        return false;
    }

    /// <summary>How many pixels a press may move before it becomes a drag.</summary>
    public static float DragThreshold { get; set; } = 10f;

    /// <summary>The object selected by the last press, such as an input field that receives the keyboard's input.</summary>
    public static SceneObject? Selected { get; private set; }

    public static void Select(SceneObject? target)
    {
        if (ReferenceEquals(Selected, target)) return;
        SceneObject? previous = Selected;
        Selected = target;
        if (previous != null && previous.Get<ISelected>() is { } previousHandler) Guard.Run(previous, previousHandler.OnDeselected);
        if (target != null && target.Get<ISelected>() is { } newHandler) Guard.Run(target, newHandler.OnSelected);
    }

    /// <summary>
    /// Whether a finger or the mouse is over a UI element that catches touches. The second half of a double click also counts if the first
    /// half closed the element.
    /// </summary>
    public static bool IsOverUi(int id = 0)
    {
        foreach (PointerEvent pointer in PressedPointers)
            if (pointer.Id == id) return pointer.Target != null || pointer.BelongsToPreviousClick;
        return Mouse.Target != null;
    }

    internal static void Update()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            Touch touch = Input.Touches[i];
            if (touch.Phase == TouchPhase.Began) Press(touch);
            else if (PressedPointers.Find(touch.Id) is { } pointer) Move(pointer, touch);
        }
        if (Input.MousePosition is { } hover && PressedPointers.Count == 0)
        {
            (Mouse.Delta, Mouse.Position) = (hover - Mouse.Position, hover);
            Mouse.Target = FindTarget(hover);
            UpdateEntered(Mouse);
            Mouse.Scroll = Input.Wheel;
            if (Input.Wheel != 0f && FindHandler<IScroll>(Mouse.Target) is { } scrolled)
                Notify<IScroll>(scrolled, Mouse, static (handler, pointer) => handler.OnScroll(pointer));
        }
        else if (PressedPointers.Count == 0 && EnteredObjects.Count > 0)
        {
            Mouse.Target = null;
            UpdateEntered(Mouse);
        }
    }

    static PointerEvent? Find(this List<PointerEvent> pointers, int id)
    {
        foreach (PointerEvent pointer in pointers)
            if (pointer.Id == id) return pointer;
        return null;
    }

    static void Press(in Touch touch)
    {
        if (PressedPointers.Find(touch.Id) is { } unfinished) Release(unfinished, isCompleted: false);
        PointerEvent pointer = UnusedPointers.Count > 0 ? UnusedPointers.Pop() : new PointerEvent();
        PressedPointers.Add(pointer);
        (pointer.Id, pointer.Position, pointer.PressPosition, pointer.Delta) = (touch.Id, touch.Position, touch.Position, Vector2.Zero);
        (pointer.Dragging, pointer.Dragged, pointer.Clickable) = (false, null, true);
        pointer.Target = FindTarget(touch.Position);
        UpdateEntered(pointer);
        pointer.BelongsToPreviousClick = BelongsToPreviousClick(pointer);
        if (pointer.BelongsToPreviousClick)
        {
            (pointer.Pressed, pointer.DragCandidate) = (null, null);
            return;
        }

        Select(FindHandler<ISelected>(pointer.Target));
        pointer.Pressed = FindHandler<IPointerDown>(pointer.Target) ?? FindHandler<IPointerClick>(pointer.Target);
        if (pointer.Pressed is { } pressed)
            Notify<IPointerDown>(pressed, pointer, static (handler, pointer) => handler.OnPointerDown(pointer));
        pointer.DragCandidate = FindHandler<IDrag>(pointer.Target);
        if (pointer.DragCandidate is { } candidate)
            Notify<IDragReady>(candidate, pointer, static (handler, pointer) => handler.OnDragReady(pointer));
    }

    static bool BelongsToPreviousClick(PointerEvent pointer) =>
        HasJustClicked && Vector2.Distance(pointer.Position, lastClick.Position) < DragThreshold
        && !ReferenceEquals(FindHandler<IPointerClick>(pointer.Target), lastClick.Target);

    static void Move(PointerEvent pointer, in Touch touch)
    {
        (pointer.Delta, pointer.Position) = (touch.Position - pointer.Position, touch.Position);
        pointer.Target = FindTarget(touch.Position);
        UpdateEntered(pointer);
        if (!pointer.Dragging && pointer.DragCandidate is { Destroyed: false } candidate
            && Vector2.Distance(pointer.Position, pointer.PressPosition) >= DragThreshold)
        {
            (pointer.Dragging, pointer.Dragged) = (true, candidate);
            if (!ReferenceEquals(candidate, pointer.Pressed)) ReleasePress(pointer);
            pointer.Clickable = false;
            Notify<IDragBegin>(candidate, pointer, static (handler, pointer) => handler.OnDragBegin(pointer));
        }
        if (pointer.Dragging && pointer.Dragged is { Destroyed: false } dragged && pointer.Delta != Vector2.Zero)
            Notify<IDrag>(dragged, pointer, static (handler, pointer) => handler.OnDrag(pointer));
        if (!touch.IsDown) Release(pointer, touch.Phase == TouchPhase.Ended);
    }

    static void Release(PointerEvent pointer, bool isCompleted)
    {
        PressedPointers.Remove(pointer);
        SceneObject? pressed = pointer.Pressed;
        pointer.Clickable &= isCompleted; // set before the listeners to the release are called
        bool isClick = pointer.Clickable && pressed != null
            && ReferenceEquals(FindHandler<IPointerClick>(pointer.Target), FindHandler<IPointerClick>(pressed));
        ReleasePress(pointer);
        if (isClick && FindHandler<IPointerClick>(pressed) is { } clicked)
        {
            lastClick = (clicked, pointer.Position, Clock.RealTime);
            Notify<IPointerClick>(clicked, pointer, static (handler, pointer) => handler.OnPointerClick(pointer));
        }
        if (pointer.Dragging && pointer.Dragged is { Destroyed: false } dragged)
            Notify<IDragEnd>(dragged, pointer, static (handler, pointer) => handler.OnDragEnd(pointer));
        (pointer.Dragging, pointer.Dragged, pointer.DragCandidate) = (false, null, null);
        pointer.Target = null;
        UpdateEntered(pointer);
        UnusedPointers.Push(pointer);
    }

    static void ReleasePress(PointerEvent pointer)
    {
        SceneObject? pressed = pointer.Pressed;
        pointer.Pressed = null;
        if (pressed == null) return;
        Notify<IPointerUp>(pressed, pointer, static (handler, pointer) => handler.OnPointerUp(pointer));
    }

    /// <summary>Tells the objects that the pointer has left, and those that it now lies on.</summary>
    static void UpdateEntered(PointerEvent pointer)
    {
        ObjectsUnderPointer.Clear();
        for (Transform? node = pointer.Target?.Transform; node is not null; node = node.Parent) ObjectsUnderPointer.Add(node.Object);
        for (int i = EnteredObjects.Count - 1; i >= 0; i--)
        {
            SceneObject leftObject = EnteredObjects[i];
            if (ObjectsUnderPointer.Contains(leftObject)) continue;
            EnteredObjects.RemoveAt(i);
            if (leftObject == null) continue;
            Notify<IPointerExit>(leftObject, pointer, static (handler, pointer) => handler.OnPointerExit(pointer));
        }
        for (int i = 0; i < ObjectsUnderPointer.Count; i++)
        {
            SceneObject enteredObject = ObjectsUnderPointer[i];
            if (EnteredObjects.Contains(enteredObject)) continue;
            EnteredObjects.Add(enteredObject);
            Notify<IPointerEnter>(enteredObject, pointer, static (handler, pointer) => handler.OnPointerEnter(pointer));
        }
    }

    /// <summary>The nearest object, from this one upwards, with a running component of that kind.</summary>
    static SceneObject? FindHandler<T>(SceneObject? from) where T : class
    {
        if (from == null) return null;
        for (Transform? node = from.Transform; node is not null; node = node.Parent)
            if (Handles<T>(node.Object)) return node.Object;
        return null;
    }

    static bool Handles<T>(SceneObject target) where T : class
    {
        for (int i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T && target.Components[i].Running) return true;
        return false;
    }

    /// <summary>
    /// Calls all running components of a type, which may add and remove some. An exception in one doesn't affect the others.
    /// </summary>
    static void Notify<T>(SceneObject target, PointerEvent pointer, Action<T, PointerEvent> notify) where T : class
    {
        for (int i = 0; !target.Destroyed && i < target.Components.Count; i++)
        {
            Component component = target.Components[i];
            if (component is not T handler || !component.Running) continue;
            try
            {
                notify(handler, pointer);
            }
            catch (Exception exception)
            {
                Guard.Report(component, exception);
            }
        }
    }

    /// <summary>The frontmost object that catches a touch at a pixel.</summary>
    public static SceneObject? FindTarget(Vector2 pixel)
    {
        UICanvases.Sort();
        for (int i = UICanvases.Canvases.Count - 1; i >= 0; i--)
        {
            UICanvas canvas = UICanvases.Canvases[i];
            if (canvas.Object.GetInParents<UIGroup>() is { CatchesTouches: false }) continue;
            if (FindTarget(canvas.Rect, pixel) is { } hit) return hit;
        }
        return null;
    }

    static SceneObject? FindTarget(UIRect rect, Vector2 pixel)
    {
        if (!Matrix3x2.Invert(UISpace.GetPixelTransform(rect), out Matrix3x2 toLocal)) return null;
        Vector2 point = Vector2.Transform(pixel, toLocal);
        IReadOnlyList<Component> components = rect.Object.Components;
        bool isMasked = false;
        for (int i = 1; i < components.Count; i++)
        {
            if (!components[i].Running) continue;
            if (components[i] is UIGroup { CatchesTouches: false }) return null;
            if (components[i] is ITouchFilter filter && !filter.AcceptsTouch(point)) return null;
            if (components[i] is UIMask mask) isMasked = !mask.Contains(point);
        }
        for (int i = isMasked ? -1 : rect.ChildCount - 1; i >= 0; i--)
            if (rect.Child(i) is UIRect child && child.Object.Active && !UICanvas.HasOwnCanvas(child)
                && FindTarget(child, pixel) is { } hit)
                return hit;
        for (int i = 1; i < components.Count; i++)
            if (components[i].Running && CatchesTouch(components[i], point)) return rect.Object;
        return null;
    }

    static bool CatchesTouch(Component component, Vector2 point) => component switch
    {
        Graphic graphic => graphic.HitTarget && graphic.CatchesTouch(point),
        ScrollView view => view.CatchesTouch(point),
        _ => false,
    };

    internal static void Reset()
    {
        PressedPointers.Clear();
        EnteredObjects.Clear();
        Mouse.Target = null;
        Selected = null;
        lastClick = default;
    }
}
