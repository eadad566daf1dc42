namespace Engine;

/// <summary>Lets the picture of the world that was last seen fade into the next ones, so that a cut doesn't startle.</summary>
public static class Dissolve
{
    static float length = 1f;
    static float end = float.MinValue;
    static bool begins;

    /// <summary>How much of the old picture is still seen.</summary>
    internal static float Share => (end - Clock.Time) / length;

    /// <summary>Whether a circle closes over the old picture and opens on the new one.</summary>
    internal static bool IsCircle { get; private set; }

    /// <summary>
    /// To be called in the frame in which the cameras jump. If they have just done so, the picture before that is kept, as it is what is
    /// still seen.
    /// </summary>
    public static void Begin(float seconds)
    {
        if (IsCircle && Share > 0f) return; // which is a cut of its own
        Start(seconds, isCircle: false);
    }

    /// <summary>The same as a circle: the eye doesn't only move, it comes to somebody else.</summary>
    public static void BeginCircle(float seconds) => Start(seconds, isCircle: true);

    static void Start(float seconds, bool isCircle) =>
        (begins, length, end, IsCircle) = (begins || Share < 0.5f, seconds, Clock.Time + seconds, isCircle);

    /// <summary>The clock begins anew.</summary>
    internal static void Reset() => (end, begins) = (float.MinValue, false);

    /// <summary>Whether the last picture must be kept now.</summary>
    internal static bool TakeStart()
    {
        bool now = begins;
        begins = false;
        return now;
    }
}
