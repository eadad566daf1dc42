using System.Numerics;

namespace Engine;

/// <summary>Tells the parts of the UI what fingers and the mouse do on them. What is drawn last is hit first.</summary>
public static class Pointers
{
    /// <summary>The id of the mouse while no button is down.</summary>
    const int HoverId = -1;

    static readonly List<PointerEvent> Down = [];
    static readonly Stack<PointerEvent> Spare = new();
    static readonly PointerEvent Mouse = new() { Id = HoverId };
    static readonly List<SceneObject> Entered = [];
    static readonly List<SceneObject> Chain = [];

    /// <summary>
    /// The longest time between the two clicks of a double click, in seconds. The second click belongs to the object that the first one
    /// hit. If another object has appeared there, it doesn't get the click, because the player can't have read it yet.
    /// </summary>
    const double DoubleClickInterval = 0.35;

    static (SceneObject? Target, Vector2 Place, double Time) lastClick;

    /// <summary>Whether a press would still count as the second half of a double click.</summary>
    public static bool HasJustClicked => lastClick.Target is not null && Clock.RealTime - lastClick.Time < DoubleClickInterval;

    /// <summary>
    /// Call this when a UI element keeps its appearance but gets a new meaning. Neither a press that began on it nor the second half of a
    /// double click counts for the new meaning.
    /// </summary>
    public static void Replace(SceneObject part)
    {
        foreach (PointerEvent pointer in Down)
            if (IsIn(part, pointer.Pressed)) pointer.Clickable = false;
        if (IsIn(part, lastClick.Target)) lastClick.Target = part.Transform.Parent?.Object ?? part;
    }

    static bool IsIn(SceneObject part, SceneObject? touched)
    {
        for (Transform? node = touched?.Transform; node is not null; node = node.Parent)
            if (ReferenceEquals(node.Object, part)) return true;
        return false;
    }

    /// <summary>How many pixels a press may move before it becomes a drag.</summary>
    public static float DragThreshold { get; set; } = 10f;

    /// <summary>The object selected by the last press, such as an input field that receives the keyboard's input.</summary>
    public static SceneObject? Selected { get; private set; }

    public static void Select(SceneObject? target)
    {
        if (ReferenceEquals(Selected, target)) return;
        SceneObject? before = Selected;
        Selected = target;
        if (before != null && before.Get<ISelected>() is { } left) Guard.Run(before, left.OnDeselected);
        if (target != null && target.Get<ISelected>() is { } chosen) Guard.Run(target, chosen.OnSelected);
    }

    /// <summary>
    /// Whether a finger or the mouse is over a UI element that catches touches. The second half of a double click also counts if the first
    /// half closed the element.
    /// </summary>
    public static bool IsOverUi(int id = 0)
    {
        foreach (PointerEvent pointer in Down)
            if (pointer.Id == id) return pointer.Target != null || pointer.IsMeantForAnother;
        return Mouse.Target != null;
    }

    internal static void Update()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            Touch touch = Input.Touches[i];
            if (touch.Phase == TouchPhase.Began) Press(touch);
            else if (Down.Find(touch.Id) is { } pointer) Move(pointer, touch);
        }
        if (Input.Hover is { } hover && Down.Count == 0)
        {
            (Mouse.Delta, Mouse.Position) = (hover - Mouse.Position, hover);
            Mouse.Target = Hit(hover);
            Enter(Mouse);
            Mouse.Scroll = Input.Wheel;
            if (Input.Wheel != 0f && Above<IScroll>(Mouse.Target) is { } scrolled)
                Tell<IScroll>(scrolled, Mouse, static (handler, pointer) => handler.OnScroll(pointer));
        }
        else if (Down.Count == 0 && Entered.Count > 0)
        {
            Mouse.Target = null;
            Enter(Mouse);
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
        if (Down.Find(touch.Id) is { } unended) Release(unended, proper: false);
        PointerEvent pointer = Spare.Count > 0 ? Spare.Pop() : new PointerEvent();
        Down.Add(pointer);
        (pointer.Id, pointer.Position, pointer.PressPosition, pointer.Delta) = (touch.Id, touch.Position, touch.Position, Vector2.Zero);
        (pointer.Dragging, pointer.Dragged, pointer.Clickable) = (false, null, true);
        pointer.Target = Hit(touch.Position);
        Enter(pointer);
        pointer.IsMeantForAnother = IsMeantForAnother(pointer);
        if (pointer.IsMeantForAnother)
        {
            (pointer.Pressed, pointer.DragCandidate) = (null, null);
            return;
        }

        Select(Above<ISelected>(pointer.Target));
        pointer.Pressed = Above<IPointerDown>(pointer.Target) ?? Above<IPointerClick>(pointer.Target);
        if (pointer.Pressed is { } pressed)
            Tell<IPointerDown>(pressed, pointer, static (handler, pointer) => handler.OnPointerDown(pointer));
        pointer.DragCandidate = Above<IDrag>(pointer.Target);
        if (pointer.DragCandidate is { } candidate)
            Tell<IDragReady>(candidate, pointer, static (handler, pointer) => handler.OnDragReady(pointer));
    }

    static bool IsMeantForAnother(PointerEvent pointer) =>
        HasJustClicked && Vector2.Distance(pointer.Position, lastClick.Place) < DragThreshold
        && !ReferenceEquals(Above<IPointerClick>(pointer.Target), lastClick.Target);

    static void Move(PointerEvent pointer, in Touch touch)
    {
        (pointer.Delta, pointer.Position) = (touch.Position - pointer.Position, touch.Position);
        pointer.Target = Hit(touch.Position);
        Enter(pointer);
        if (!pointer.Dragging && pointer.DragCandidate is { Destroyed: false } candidate
            && Vector2.Distance(pointer.Position, pointer.PressPosition) >= DragThreshold)
        {
            (pointer.Dragging, pointer.Dragged) = (true, candidate);
            if (!ReferenceEquals(candidate, pointer.Pressed)) ReleasePress(pointer);
            pointer.Clickable = false;
            Tell<IDragBegin>(candidate, pointer, static (handler, pointer) => handler.OnDragBegin(pointer));
        }
        if (pointer.Dragging && pointer.Dragged is { Destroyed: false } dragged && pointer.Delta != Vector2.Zero)
            Tell<IDrag>(dragged, pointer, static (handler, pointer) => handler.OnDrag(pointer));
        if (!touch.Down) Release(pointer, touch.Phase == TouchPhase.Ended);
    }

    static void Release(PointerEvent pointer, bool proper)
    {
        Down.Remove(pointer);
        SceneObject? pressed = pointer.Pressed;
        pointer.Clickable &= proper; // set before the listeners to the release are called
        bool click = pointer.Clickable && pressed != null
            && ReferenceEquals(Above<IPointerClick>(pointer.Target), Above<IPointerClick>(pressed));
        ReleasePress(pointer);
        if (click && Above<IPointerClick>(pressed) is { } clicked)
        {
            lastClick = (clicked, pointer.Position, Clock.RealTime);
            Tell<IPointerClick>(clicked, pointer, static (handler, pointer) => handler.OnPointerClick(pointer));
        }
        if (pointer.Dragging && pointer.Dragged is { Destroyed: false } dragged)
            Tell<IDragEnd>(dragged, pointer, static (handler, pointer) => handler.OnDragEnd(pointer));
        (pointer.Dragging, pointer.Dragged, pointer.DragCandidate) = (false, null, null);
        pointer.Target = null;
        Enter(pointer);
        Spare.Push(pointer);
    }

    static void ReleasePress(PointerEvent pointer)
    {
        SceneObject? pressed = pointer.Pressed;
        pointer.Pressed = null;
        if (pressed == null) return;
        Tell<IPointerUp>(pressed, pointer, static (handler, pointer) => handler.OnPointerUp(pointer));
    }

    /// <summary>Tells the objects that the pointer has left, and those that it now lies on.</summary>
    static void Enter(PointerEvent pointer)
    {
        Chain.Clear();
        for (Transform? node = pointer.Target?.Transform; node is not null; node = node.Parent) Chain.Add(node.Object);
        for (int i = Entered.Count - 1; i >= 0; i--)
        {
            SceneObject left = Entered[i];
            if (Chain.Contains(left)) continue;
            Entered.RemoveAt(i);
            if (left == null) continue;
            Tell<IPointerExit>(left, pointer, static (handler, pointer) => handler.OnPointerExit(pointer));
        }
        for (int i = 0; i < Chain.Count; i++)
        {
            SceneObject entered = Chain[i];
            if (Entered.Contains(entered)) continue;
            Entered.Add(entered);
            Tell<IPointerEnter>(entered, pointer, static (handler, pointer) => handler.OnPointerEnter(pointer));
        }
    }

    /// <summary>The nearest object, from this one upwards, with a running component of that kind.</summary>
    static SceneObject? Above<T>(SceneObject? from) where T : class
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
    static void Tell<T>(SceneObject target, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        for (int i = 0; !target.Destroyed && i < target.Components.Count; i++)
        {
            Component component = target.Components[i];
            if (component is not T handler || !component.Running) continue;
            try
            {
                tell(handler, pointer);
            }
            catch (Exception exception)
            {
                Guard.Report(component, exception);
            }
        }
    }

    /// <summary>The frontmost object that catches a touch at a pixel.</summary>
    public static SceneObject? Hit(Vector2 pixel)
    {
        UICanvases.Order();
        for (int i = UICanvases.Canvases.Count - 1; i >= 0; i--)
        {
            UICanvas canvas = UICanvases.Canvases[i];
            if (canvas.Object.GetInParents<UIGroup>() is { CatchesTouches: false }) continue;
            if (Hit(canvas.Rect, pixel) is { } hit) return hit;
        }
        return null;
    }

    static SceneObject? Hit(UIRect rect, Vector2 pixel)
    {
        if (!Matrix3x2.Invert(UISpace.PixelsOf(rect), out Matrix3x2 toLocal)) return null;
        Vector2 point = Vector2.Transform(pixel, toLocal);
        IReadOnlyList<Component> components = rect.Object.Components;
        bool masked = false;
        for (int i = 1; i < components.Count; i++)
        {
            if (!components[i].Running) continue;
            if (components[i] is UIGroup { CatchesTouches: false }) return null;
            if (components[i] is ITouchFilter filter && !filter.Takes(point)) return null;
            if (components[i] is UIMask mask) masked = !mask.Contains(point);
        }
        for (int i = masked ? -1 : rect.ChildCount - 1; i >= 0; i--)
            if (rect.Child(i) is UIRect child && child.Object.Active && !UICanvas.HasOwnCanvas(child) && Hit(child, pixel) is { } hit)
                return hit;
        for (int i = 1; i < components.Count; i++)
            if (components[i].Running && Catches(components[i], point)) return rect.Object;
        return null;
    }

    static bool Catches(Component component, Vector2 point) => component switch
    {
        Graphic graphic => graphic.HitTarget && graphic.Catches(point),
        ScrollView view => view.Catches(point),
        _ => false,
    };

    internal static void Reset()
    {
        Down.Clear();
        Entered.Clear();
        Mouse.Target = null;
        Selected = null;
        lastClick = default;
    }
}
