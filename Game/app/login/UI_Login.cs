namespace Plumefrolic;

/// <summary>The first thing a player sees: the game's name before the course. A touch leads on.</summary>
public sealed class UI_Login : SingletonMono<UI_Login>
{
    public Q4Text m_versionInfoText;
    public AnimationStatePlayer m_leaving;

    Action? onStart;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        m_versionInfoText.text = $"{typeof(UI_Login).Assembly.GetName().Version?.ToString(3)}";
    }

    /// <param name="start">Runs once, when the player wants to begin.</param>
    public void Show(Action start)
    {
        onStart = start;
        SoundManager.Instance?.PlayBGMForMenuAndCourse("TITLE", loop: true);
    }

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.Enter) || Input.Pressed(Key.Space)) LoginButtonAction();
    }

    public void LoginButtonAction()
    {
        if (onStart is not { } start) return;
        onStart = null;
        start();
        if (m_leaving.PlayAnimation(AnimationStatePlayer.ePlayState.CLOSE, finishCallback: Object.Destroy) is null) Object.Destroy();
    }
}
