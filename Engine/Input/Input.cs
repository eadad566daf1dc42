using System.Numerics;

namespace Engine;

/// <summary>Mouse, wheel, keyboard and touch as one. The left mouse button is touch 0.</summary>
public static class Input
{
    static readonly InputState State = new();

    /// <summary>Null if there is no input device.</summary>
    public static IInputDevice? Device { get; set; }

    public static IReadOnlyList<Touch> Touches => State.Touches;

    public static Vector2? MousePosition => State.MousePosition;

    public static float Wheel => State.Wheel;

    public static IReadOnlyList<char> Typed => State.Typed;

    /// <summary>The frame that the player saw when they pressed. Timing is judged by this frame.</summary>
    public static int PressFrame => Math.Max(Clock.Frame - 1 - State.FramesSincePress, 0);

    public static bool Pressed(Key key) => State.Pressed.Contains(key);

    public static bool Held(Key key) => State.Held.Contains(key);

    internal static void Poll()
    {
        State.Clear();
        Device?.Poll(State);
    }
}
