namespace Plumefrolic;

/// <summary>
/// Covers the screen with black, lets something change behind it, and uncovers it again. A round that is paid for begins even if the line
/// breaks in that moment: it finds its server again by itself.
/// </summary>
static class BlackFade
{
    const float Seconds = 0.3f;

    /// <summary>Behind a loading picture, as on the way back to a left round, the change is hidden already.</summary>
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
