using System.Numerics;

namespace Engine;

/// <summary>A finger on the screen, or the mouse with its left button held, in pixels from the top left corner.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase)
{
    public bool IsDown => Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
}
