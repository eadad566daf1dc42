namespace Engine;

/// <summary>
/// Shows the last picture of the world again, which costs next to nothing, so that animations on top run as smoothly as possible. It must
/// be requested in each frame, so that it can't be left on by mistake.
/// </summary>
public static class StillPicture
{
    static bool isRequested;
    static int lastFrame;

    public static void Hold() => isRequested = true;

    /// <summary>Called once for each drawn frame. Pictures from before a pause are out of date and not used.</summary>
    internal static bool UseRequest()
    {
        bool isShown = isRequested && Clock.Frame == lastFrame + 1;
        (isRequested, lastFrame) = (false, Clock.Frame);
        return isShown;
    }
}
