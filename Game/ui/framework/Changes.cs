namespace Plumefrolic;

/// <summary>
/// Tells the windows that the game's data has changed. Whoever changes it marks that here; once all messages of a frame have been
/// processed, the open windows are redrawn once.
/// </summary>
public static class Changes
{
    /// <summary>Whether there are changes that the windows don't show yet.</summary>
    public static bool ArePending { get; private set; }

    public static void Mark() => ArePending = true;

    /// <summary>Called once per frame. Nothing is redrawn while the button is held down, so that a click ends where it began.</summary>
    public static void Show()
    {
        if (!ArePending || Input.Touches.Count > 0) return;
        ArePending = false;
        if (UIWindowManager.Instance is { } windowManager)
            Guard.Run(windowManager, static windowManager => windowManager.RefreshRender(includeInactive: false));
    }
}
