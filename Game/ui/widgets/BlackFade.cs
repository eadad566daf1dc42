namespace Plumefrolic;

/// <summary>
/// Fades the screen to black, changes something, and fades back. A paid round starts even if the connection is lost at this moment, because
/// it reconnects by itself.
/// </summary>
static class BlackFade
{
    const float FadeDuration = 0.3f;

    /// <summary>If a loading screen is visible, as on the way back to an interrupted round, the change needs no fade.</summary>
    public static void Run(Action change)
    {
        if (UIBackground.Instance is { IsShown: true } || UIManager.Instance is not { FadeInOut: { } fade } manager)
        {
            change();
            return;
        }
        fade.FadeOutAndRun(FadeDuration, manager.OverlayCanvasTransform_15, () =>
        {
            change();
            if (UIManager.Instance is { FadeInOut: { } currentFade } currentManager)
                currentFade.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, FadeDuration, currentManager.OverlayCanvasTransform_15);
        });
    }
}
