using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Converts input beside the UI into gestures for cameras and viewers. The left mouse button counts as a finger, and the wheel pinches.
/// Positions are in pixels from the lower left corner of the screen.
/// </summary>
public sealed partial class UIManager
{
    /// <summary>Two fingers drag together instead of pinching if the cosine of the angle between their movements is larger.</summary>
    const float MinParallelCosine = 0.8f;

    const float MaxClickDuration = 1f;

    /// <summary>The pinch for one step of the mouse wheel, in units of the screen.</summary>
    public const float PinchPerWheelStep = 80f;

    /// <summary>
    /// The share of the remaining distance that is covered per second. It makes the movement smooth, although the wheel jumps.
    /// </summary>
    const float WheelGlideRate = 14f;

    const float RoundDragThreshold = 5f;

    /// <summary>Outside of rounds, movements up to this many inches count as a trembling hand, and not as a drag.</summary>
    const float DragToleranceInches = 0.5f / 3.24f;

    bool isTouchBegan;
    bool isPinchTouchBegan;
    bool isTwoTouchDragBegan;
    bool isRightDrag;
    float remainingWheel;
    eTouchState touchState;
    double touchTime;
    Vector2 touchStartPosition;
    Vector2 dragStartPosition;

    public enum eTouchState
    {
        none,
        drag,
        drag2,
        pinch,
    }

    public Action? TouchOnPressCallback { get; set; }

    public Action<Vector2>? TouchOnPressPositionCallback { get; set; }

    public Action<Vector2>? TouchOnPressingCallback { get; set; }

    /// <summary>Receives the previous position minus the current one.</summary>
    public Action<Vector2>? TouchOnDragCallback { get; set; }

    public Action<Vector2, Vector2>? TouchOnDrag2Callback { get; set; }

    /// <summary>Positive when the fingers spread.</summary>
    public Action<float>? TouchOnPinchCallback { get; set; }

    public Action? TouchOnUpCallback { get; set; }

    public Action<Vector2>? TouchOnClickCallback { get; set; }

    /// <summary>The real time of the player's last input.</summary>
    public double m_fLastTouchTime { get; private set; }

    /// <summary>Gestures beside the UI start at the same distance as those on it.</summary>
    public static float PixelDragThreshold => Pointers.DragThreshold;

    /// <summary>Sets the distance from which an input counts as a drag. It is short in rounds, where any input may be for aiming.</summary>
    public static void SetDragThreshold(bool ingame) =>
        Pointers.DragThreshold = ingame ? RoundDragThreshold : MathF.Floor(Screen.Dpi * DragToleranceInches);

    public static int GetTouchCount() => Input.Touches.Count;

    /// <summary>In pixels from the upper left corner; zero if there is no such finger.</summary>
    public static Vector2 GetTouchPos(int index) =>
        index >= 0 && index < Input.Touches.Count ? Input.Touches[index].Position : Vector2.Zero;

    /// <summary>Ends the current input as if the player had let go.</summary>
    public void ForceTouchRelease()
    {
        TouchUp();
        TouchEnded();
    }

    public void TouchUp()
    {
        if (isTouchBegan) TouchOnUpCallback?.Invoke();
    }

    public void TouchEnded() =>
        (touchState, isTouchBegan, isPinchTouchBegan, isTwoTouchDragBegan) = (eTouchState.none, false, false, false);

    void ReadGestures()
    {
        if (Input.Touches.Count > 0) m_fLastTouchTime = Clock.RealTime;
        if (IsGameTouchBlock)
        {
            remainingWheel = 0f;
            if (Input.Touches.Count == 0) TouchEnded();
            return;
        }
        ReadWheel();
        if (Input.Touches.Count > 0) ReadTouches(Input.Touches);
        else ReadRightButton();
    }

    /// <summary>
    /// Only turning the wheel is a gesture. The smooth movement after it doesn't disturb clicks or drags, and counts as released when it
    /// comes to rest.
    /// </summary>
    void ReadWheel()
    {
        if (Input.Wheel != 0f && !IsForUi())
        {
            remainingWheel += Input.Wheel * PinchPerWheelStep;
            touchState = eTouchState.pinch;
        }
        if (remainingWheel == 0f) return;
        float step = MathF.Abs(remainingWheel) > 0.5f ? remainingWheel * MathF.Min(WheelGlideRate * Clock.RealDelta, 1f) : remainingWheel;
        remainingWheel -= step;
        RaisePinch(step * UISpace.Scale);
        if (remainingWheel == 0f && !isTouchBegan) TouchOnUpCallback?.Invoke();
    }

    /// <summary>Dragging with the right mouse button counts as dragging with two fingers.</summary>
    void ReadRightButton()
    {
        if (Input.MousePosition is { } mouse && Input.Held(Key.RightMouse))
        {
            isRightDrag |= !isTouchBegan && !IsForUi();
            isTouchBegan |= isRightDrag;
            if (isRightDrag) DragTwoFingers(ToLowerLeftOrigin(mouse));
        }
        else if (isRightDrag)
        {
            isRightDrag = false;
            TouchUp();
            TouchEnded();
        }
    }

    void ReadTouches(IReadOnlyList<Touch> touches)
    {
        Touch first = touches[0];
        Vector2 point = ToLowerLeftOrigin(first.Position);
        if (first.Phase == TouchPhase.Began)
        {
            if (!IsForUi(first.Id)) Press(point);
        }
        else if (touches.Count == 2 && (IsHeld(first) || IsHeld(touches[1])))
        {
            if (Pointers.IsOverUi(first.Id) || Pointers.IsOverUi(touches[1].Id)) return;
            ReadTwoFingers(first, touches[1], point);
        }
        else if (IsHeld(first))
        {
            isPinchTouchBegan = isTwoTouchDragBegan = false;
            if (!CheckInputBlockType(eInputBlockType.press)) TouchOnPressingCallback?.Invoke(point);
            Drag(point);
        }
        if (first.Phase == TouchPhase.Cancelled) ForceTouchRelease();
        else if (touches.Count <= 2 && first.Phase == TouchPhase.Ended && (touches.Count == 1 || touches[1].Phase == TouchPhase.Ended))
            Release(point);
    }

    /// <summary>
    /// Whether an input is for the UI. A popup that is still opening doesn't receive input yet, but already covers everything behind it.
    /// </summary>
    static bool IsForUi(int id = 0) => Pointers.IsOverUi(id) || UIWindowManager.Instance?.ExistPopup == true;

    static bool IsHeld(in Touch touch) => touch.Phase is TouchPhase.Moved or TouchPhase.Resting;

    static Vector2 ToLowerLeftOrigin(Vector2 pixel) => new(pixel.X, Screen.Height - pixel.Y);

    void ReadTwoFingers(in Touch first, in Touch second, Vector2 point)
    {
        float spread = Vector2.Distance(first.Position, second.Position)
            - Vector2.Distance(first.Position - first.Delta, second.Position - second.Delta);
        if (CEngine.Instance?.IsInGameState() != true)
        {
            isPinchTouchBegan = true;
            Pinch(spread);
            return;
        }
        bool isParallel = Vector2.Dot(GetDirection(first.Delta), GetDirection(second.Delta)) > MinParallelCosine;
        bool isFast = first.Delta.Length() >= PixelDragThreshold && second.Delta.Length() >= PixelDragThreshold;
        if (isFast) (isPinchTouchBegan, isTwoTouchDragBegan) = (!isParallel, isParallel);
        if (isPinchTouchBegan) Pinch(spread);
        else if (isTwoTouchDragBegan) DragTwoFingers(point);
    }

    static Vector2 GetDirection(Vector2 delta) => delta.Length() <= 1e-5f ? Vector2.Zero : Vector2.Normalize(delta);

    void Press(Vector2 point)
    {
        (touchTime, touchState, isTouchBegan, touchStartPosition) = (Clock.RealTime, eTouchState.none, true, point);
        isPinchTouchBegan = isTwoTouchDragBegan = false;
        if (CheckInputBlockType(eInputBlockType.press)) return;
        TouchOnPressCallback?.Invoke();
        TouchOnPressPositionCallback?.Invoke(point);
    }

    void Drag(Vector2 point)
    {
        if (!isTouchBegan) return;
        if (touchState != eTouchState.drag)
        {
            if (Vector2.Distance(touchStartPosition, point) < PixelDragThreshold) return;
            (touchState, dragStartPosition) = (eTouchState.drag, point);
        }
        if (CheckInputBlockType(eInputBlockType.drag)) return;
        TouchOnDragCallback?.Invoke(dragStartPosition - point);
        dragStartPosition = point;
    }

    void DragTwoFingers(Vector2 point)
    {
        if (touchState != eTouchState.drag2) (touchState, dragStartPosition) = (eTouchState.drag2, point);
        if (CheckInputBlockType(eInputBlockType.drag)) return;
        TouchOnDrag2Callback?.Invoke(dragStartPosition - point, dragStartPosition - point);
        dragStartPosition = point;
    }

    void Pinch(float amount)
    {
        touchState = eTouchState.pinch;
        RaisePinch(amount);
    }

    void RaisePinch(float amount)
    {
        if (!CheckInputBlockType(eInputBlockType.pinch)) TouchOnPinchCallback?.Invoke(amount);
    }

    void Release(Vector2 point)
    {
        TouchUp();
        if (touchState == eTouchState.none && isTouchBegan && Clock.RealTime - touchTime < MaxClickDuration
            && !CheckInputBlockType(eInputBlockType.touch))
            TouchOnClickCallback?.Invoke(point);
        TouchEnded();
    }
}
