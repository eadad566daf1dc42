namespace Engine;

/// <summary>Cross-fades from the last picture of the world to the new ones, to soften a cut.</summary>
public static class Dissolve
{
    static float length = 1f;
    static float end = float.MinValue;
    static bool mustKeepPicture;

    /// <summary>The opacity of the old picture.</summary>
    internal static float OldPictureOpacity => (end - Clock.Time) / length;

    /// <summary>Whether a circle closes over the old picture and opens on the new one.</summary>
    internal static bool IsCircle { get; private set; }

    /// <summary>
    /// Call this in the frame in which the cameras jump. If the previous fade has hardly begun, its old picture is kept, because it is
    /// still the one on the screen.
    /// </summary>
    public static void Begin(float seconds)
    {
        if (IsCircle && OldPictureOpacity > 0f) return; // the circle already covers the cut
        Start(seconds, isCircle: false);
    }

    /// <summary>The same with a circle, for cuts to another golfer.</summary>
    public static void BeginCircle(float seconds) => Start(seconds, isCircle: true);

    static void Start(float seconds, bool isCircle) =>
        (mustKeepPicture, length, end, IsCircle) = (mustKeepPicture || OldPictureOpacity < 0.5f, seconds, Clock.Time + seconds, isCircle);

    /// <summary>Called when the clock restarts.</summary>
    internal static void Reset() => (end, mustKeepPicture) = (float.MinValue, false);

    /// <summary>Whether the last picture must be kept now.</summary>
    internal static bool TakeKeepRequest()
    {
        bool isRequested = mustKeepPicture;
        mustKeepPicture = false;
        return isRequested;
    }
}
