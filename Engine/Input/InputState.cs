using System.Numerics;

namespace Engine;

/// <summary>The input of one frame, filled by the device.</summary>
public sealed class InputState
{
    public List<Touch> Touches { get; } = [];

    /// <summary>Where the mouse is, pressed or not; null on a touch screen.</summary>
    public Vector2? MousePosition { get; set; }

    public float Wheel { get; set; }

    public HashSet<Key> Pressed { get; } = [];

    public HashSet<Key> Held { get; } = [];

    public List<char> Typed { get; } = [];

    /// <summary>The number of pictures drawn since the one that the player saw when they pressed.</summary>
    public int FramesSincePress { get; set; }

    public void Clear()
    {
        Touches.Clear();
        Pressed.Clear();
        Held.Clear();
        Typed.Clear();
        MousePosition = null;
        Wheel = 0f;
        FramesSincePress = 0;
    }
}
