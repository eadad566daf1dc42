namespace Plumefrolic;

/// <summary>Renders the world at the resolution that the player chose. The window and the UI always use the full resolution.</summary>
public static class ResolutionManager
{
    /// <summary>The picture's height is divided into this many steps; each level removes one.</summary>
    const int divideHeightUnit = 4;

    /// <param name="level">0 for the whole height of the window, 2 for half of it.</param>
    public static void SwitchResolution(int level)
    {
        Options.ResolutionLevel = level;
        Apply();
    }

    /// <summary>Applies the options. Until the player chooses a level, it depends on the machine's speed.</summary>
    public static void Apply()
    {
        RenderScale.OfScreen.ChosenScale = Options.IsResolutionChosen ? 1f - (float)Options.ResolutionLevel / divideHeightUnit : null;
        RenderTextureManager.Instance.ResizeRenderTextureForScreenType();
    }
}
