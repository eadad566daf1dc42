namespace Plumefrolic;

/// <summary>
/// Fades the screen to black, changes something, and fades back. A paid round starts even if the connection is lost at this moment, because
/// it reconnects by itself.
/// </summary>
static class BlackFade
{
    const float Seconds = 0.3f;

    /// <summary>If a loading screen is visible, as on the way back to an interrupted round, the change needs no fade.</summary>
    public static void Across(Action change)
    {
        if (UIBackground.Instance is { IsShown: true } || UIManager.Instance is not { FadeInOut: { } fade } manager)
        {
            change();
            return;
        }
        fade.Leave(Seconds, manager.OverlayCanvasTransform_15, () =>
        {
            change();
            if (UIManager.Instance is { FadeInOut: { } cover } screen)
                cover.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, Seconds, screen.OverlayCanvasTransform_15);
        });
    }
}
