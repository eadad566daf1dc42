using System.Numerics;

namespace Engine;

/// <summary>
/// A finger or the mouse on the UI. The same object serves a finger from its touch to its release, so keep no reference to it.
/// Positions are pixels from the top left corner.
/// </summary>
public sealed class PointerEvent
{
    public int Id { get; internal set; }

    public Vector2 Position { get; internal set; }

    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Turns of the mouse wheel, up and away from the player positive.</summary>
    public float Scroll { get; internal set; }

    /// <summary>The object under the pointer.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>What took the press and will get the release.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>What is being dragged, once the pointer has moved far enough.</summary>
    public SceneObject? Dragged { get; internal set; }

    public bool Dragging { get; internal set; }

    /// <summary>Whether the release will count as a click. The start of a drag may take that away.</summary>
    public bool Clickable { get; set; }

    internal SceneObject? DragCandidate { get; set; }

    /// <summary>Whether the press is the second half of a double click on another object.</summary>
    internal bool BelongsToPreviousClick { get; set; }

    /// <summary>The pointer in the units of a rectangle.</summary>
    public Vector2 GetPositionIn(UIRect rect) =>
        Matrix3x2.Invert(UISpace.GetPixelTransform(rect), out Matrix3x2 toLocal) ? Vector2.Transform(Position, toLocal) : Vector2.Zero;
}
