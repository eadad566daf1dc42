using System.Numerics;
using Engine;

namespace Plumefrolic.Pilot;

/// <summary>The pilot's finger and mouse, which touch the screen where a scenario says, one event per frame.</summary>
sealed class PilotInput : IInputDevice
{
    readonly Queue<(Vector2 Position, TouchPhase Phase)> touches = new();
    readonly Queue<Key> keys = new();
    Vector2 lastPosition;

    /// <summary>The position of the mouse; null while a finger is used.</summary>
    public Vector2? MousePosition { get; set; }

    public bool IsBusy => touches.Count > 0 || keys.Count > 0;

    public void Tap(Vector2 pixel)
    {
        touches.Enqueue((pixel, TouchPhase.Began));
        touches.Enqueue((pixel, TouchPhase.Ended));
    }

    public void Drag(Vector2 from, Vector2 to, int frames)
    {
        touches.Enqueue((from, TouchPhase.Began));
        for (int i = 1; i <= frames; i++) touches.Enqueue((Vector2.Lerp(from, to, i / (float)frames), TouchPhase.Moved));
        touches.Enqueue((to, TouchPhase.Ended));
    }

    public void Press(Key key) => keys.Enqueue(key);

    public void Poll(InputState state)
    {
        state.MousePosition = MousePosition;
        if (keys.TryDequeue(out Key key)) state.Pressed.Add(key);
        if (!touches.TryDequeue(out (Vector2 Position, TouchPhase Phase) touch)) return;
        state.Touches.Add(new Touch(0, touch.Position, touch.Phase == TouchPhase.Began ? Vector2.Zero : touch.Position - lastPosition,
            touch.Phase));
        lastPosition = touch.Position;
    }
}
