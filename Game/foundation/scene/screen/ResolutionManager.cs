namespace Plumefrolic;

/// <summary>
/// Draws the world with as many pixels as the player wants. The window and the UI keep all of theirs.
/// </summary>
public static class ResolutionManager
{
    /// <summary>The picture's height is cut into this many steps; each level takes one away.</summary>
    const int divideHeightUnit = 4;

    /// <param name="level">0 for the whole height of the window, 2 for half of it.</param>
    public static void SwitchResolution(int level)
    {
        Options.ResolutionLevel = level;
        Apply();
    }

    /// <summary>Takes up what the options say. Until somebody has chosen, the machine's speed decides.</summary>
    public static void Apply()
    {
        PictureScale.OfScreen.Chosen = Options.IsResolutionChosen ? 1f - (float)Options.ResolutionLevel / divideHeightUnit : null;
        RenderTextureManager.Instance.ResizeRenderTextureForScreenType();
    }
}
