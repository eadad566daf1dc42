using System.Numerics;
using Engine;

namespace Plumefrolic.Pilot;

/// <summary>The pilot's finger and mouse, which touch the screen where a scenario says, one event per frame.</summary>
sealed class PilotInput : IInputDevice
{
    readonly Queue<(Vector2 Position, TouchPhase Phase)> moves = new();
    readonly Queue<Key> keys = new();
    Vector2 last;

    /// <summary>The position of the mouse; null while a finger is used.</summary>
    public Vector2? Mouse { get; set; }

    public bool Busy => moves.Count > 0 || keys.Count > 0;

    public void Tap(Vector2 pixel)
    {
        moves.Enqueue((pixel, TouchPhase.Began));
        moves.Enqueue((pixel, TouchPhase.Ended));
    }

    public void Drag(Vector2 from, Vector2 to, int frames)
    {
        moves.Enqueue((from, TouchPhase.Began));
        for (int i = 1; i <= frames; i++) moves.Enqueue((Vector2.Lerp(from, to, i / (float)frames), TouchPhase.Moved));
        moves.Enqueue((to, TouchPhase.Ended));
    }

    public void Press(Key key) => keys.Enqueue(key);

    public void Poll(InputState state)
    {
        state.Hover = Mouse;
        if (keys.TryDequeue(out Key key)) state.Pressed.Add(key);
        if (!moves.TryDequeue(out (Vector2 Position, TouchPhase Phase) move)) return;
        state.Touches.Add(new Touch(0, move.Position, move.Phase == TouchPhase.Began ? Vector2.Zero : move.Position - last, move.Phase));
        last = move.Position;
    }
}
