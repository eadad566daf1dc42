namespace Plumefrolic;

/// <summary>Lets the player skip a film. After its first seconds, a press anywhere shows the skip button for a moment.</summary>
public sealed class FilmSkip : Component
{
    const float APPEAR_SKIP_BUTTON_TIME = 3f;
    const float SHOW_SKIP_BUTTON_TIME = 3f;

    public SceneObject m_SkipButton;

    float playedTime;
    float buttonTimeLeft;

    protected override void OnStarted() => m_SkipButton.Active = false;

    protected override void OnFrame()
    {
        playedTime += Clock.Delta;
        if (buttonTimeLeft > 0f && (buttonTimeLeft -= Clock.Delta) <= 0f) m_SkipButton.Active = false;
    }

    public void OnClickScreen()
    {
        if (playedTime < APPEAR_SKIP_BUTTON_TIME) return;
        buttonTimeLeft = SHOW_SKIP_BUTTON_TIME;
        m_SkipButton.Active = true;
    }

    /// <summary>A key works like a press on the screen, or on the button while it is visible.</summary>
    /// <returns>Whether the film ends.</returns>
    public bool TrySkip()
    {
        if (buttonTimeLeft > 0f) return true;
        OnClickScreen();
        return false;
    }
}
