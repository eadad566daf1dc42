namespace Plumefrolic;

/// <summary>
/// What the game knows has changed. Its owner says so where it changes; when all messages of a frame have been heard, the open windows are
/// drawn anew, once.
/// </summary>
public static class Changes
{
    /// <summary>Something has changed that no window shows yet.</summary>
    public static bool AreAny { get; private set; }

    public static void Mark() => AreAny = true;

    /// <summary>Once a frame. Nothing moves beneath a finger: a touch ends where it has begun.</summary>
    public static void Show()
    {
        if (!AreAny || Input.Touches.Count > 0) return;
        AreAny = false;
        if (UIWindowManager.Instance is { } windows) Guard.Run(windows, static windows => windows.RefreshRender(includeInactive: false));
    }
}
