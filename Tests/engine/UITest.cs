using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

/// <summary>
/// A test with a canvas of the design size, and a finger to touch it. Positions count from the top left, as in a drawing.
/// </summary>
public abstract class UITest : WorldTest, IInputDevice
{
    readonly Queue<Touch> touches = new();
    Vector2 lastPosition;

    protected UITest()
    {
        Screen.SetSize(1138, 640);
        Pointers.DragThreshold = 10f; // an earlier test may have played a game
        Input.Device = this;
        Canvas = SceneObject.CreateWithRect("Canvas");
        Canvas.Add<UICanvas>();
    }

    protected SceneObject Canvas { get; }

    protected string TypedText { get; set; } = "";

    protected float WheelSteps { get; set; }

    /// <summary>The key that goes down in the next frame.</summary>
    protected Key? PressedKey { get; set; }

    protected SceneObject CreateBox(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        SceneObject box = SceneObject.CreateWithRect(name, (parent ?? Canvas).Transform);
        box.Rect.AnchorMin = box.Rect.AnchorMax = new Vector2(0f, 1f);
        box.Rect.Resize(width, height);
        box.Rect.AnchoredPosition = new Vector2(x + width / 2f, -y - height / 2f);
        return box;
    }

    protected void Tap(float x, float y) => Drag(new Vector2(x, y), new Vector2(x, y));

    /// <summary>A touch that is cancelled, as when another window comes to the front.</summary>
    protected void CancelTap(float x, float y)
    {
        var point = new Vector2(x, y);
        touches.Enqueue(new Touch(0, point, Vector2.Zero, TouchPhase.Began));
        touches.Enqueue(new Touch(0, point, Vector2.Zero, TouchPhase.Cancelled));
        while (touches.Count > 0) Loop.Step(0.02f);
    }

    /// <param name="heldFrames">The number of frames for which the finger rests before it is lifted.</param>
    protected void Drag(Vector2 from, Vector2 to, float frameTime = 0.02f, int heldFrames = 0)
    {
        touches.Enqueue(new Touch(0, from, Vector2.Zero, TouchPhase.Began));
        if (from != to)
            for (int i = 1; i <= 4; i++) touches.Enqueue(new Touch(0, Vector2.Lerp(from, to, i / 4f), (to - from) / 4f, TouchPhase.Moved));
        for (; heldFrames > 0; heldFrames--) touches.Enqueue(new Touch(0, to, Vector2.Zero, TouchPhase.Moved));
        touches.Enqueue(new Touch(0, to, Vector2.Zero, TouchPhase.Ended));
        while (touches.Count > 0) Loop.Step(frameTime);
    }

    void IInputDevice.Poll(InputState state)
    {
        if (touches.TryDequeue(out Touch touch))
        {
            state.Touches.Add(touch);
            lastPosition = touch.Position;
        }
        else if (WheelSteps != 0f)
        {
            (state.MousePosition, state.Wheel) = (lastPosition, WheelSteps);
        }
        foreach (char letter in TypedText) state.Typed.Add(letter);
        if (PressedKey is { } key) state.Pressed.Add(key);
        (TypedText, WheelSteps, PressedKey) = ("", 0f, null);
    }

    public override void Dispose()
    {
        Input.Device = null;
        base.Dispose();
    }
}
