namespace Engine;

/// <summary>Lets the picture of the world that was last seen fade into the next ones, so that a cut doesn't startle.</summary>
public static class Dissolve
{
    static float length = 1f;
    static float end = float.MinValue;
    static bool begins;

    /// <summary>How much of the old picture is still seen. What is left of an earlier game, whose clock was another, isn't.</summary>
    internal static float Share => end - Clock.Time is var left && left <= length ? left / length : 0f;

    /// <summary>To be called in the frame in which the cameras jump.</summary>
    public static void Begin(float seconds) => (length, end, begins) = (seconds, Clock.Time + seconds, true);

    internal static void Reset() => (end, begins) = (float.MinValue, false);

    /// <summary>Whether the last picture must be kept now.</summary>
    internal static bool TakeStart()
    {
        bool now = begins;
        begins = false;
        return now;
    }
}
