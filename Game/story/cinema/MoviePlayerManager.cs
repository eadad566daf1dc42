namespace Plumefrolic;

/// <summary>Plays a film during a round of the story, on the hole where both take place.</summary>
public sealed class MoviePlayerManager : SingletonMono<MoviePlayerManager>
{
    /// <summary>Seconds. Texts stay until the next one appears.</summary>
    const float MaxCaptionDuration = 60f;

    OpeningFilm? film;
    UIPopupBase? caption;
    float secondsLeft;

    /// <summary>Called when the film is over, or was skipped.</summary>
    public event Action? Ended;

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    public static MoviePlayerManager GetOrCreate() => Instance ?? new SceneObject(nameof(MoviePlayerManager)).Add<MoviePlayerManager>();

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    /// <param name="playTime">Seconds; 0 for the whole film.</param>
    /// <returns>False if there is no such film for the current hole.</returns>
    public bool StartMovieFile(string fileName, float playTime)
    {
        OnSkip();
        if (CameraDirection.Round is null || OpeningFilm.Create(fileName) is not { } newFilm) return false;
        (film, secondsLeft) = (newFilm, playTime > 0f ? playTime : float.PositiveInfinity);
        newFilm.SubtitleChanged += ShowCaption;
        newFilm.Ended += OnSkip;
        ShowRound(false);
        newFilm.Play();
        return true;
    }

    void ShowCaption([TextKey] string text)
    {
        caption?.OnClose(isForceClose: true, isAnimationSkip: true);
        caption = text == "" ? null : UIWindowManager.Instance?.ShowCinema(text, MaxCaptionDuration);
    }

    protected override void OnFrame()
    {
        if (film is not null && (secondsLeft -= Clock.Delta) <= 0f) OnSkip();
    }

    public void OnSkip()
    {
        if (film is not { } endedFilm) return;
        film = null;
        endedFilm.Object.Destroy();
        ShowCaption("");
        ShowRound(true);
        Ended?.Invoke();
    }

    /// <summary>Shows or hides the round, because its golfer may stand in the same place as one in the film.</summary>
    static void ShowRound(bool show)
    {
        RoundCamera.ShowMainCam(show);
        Golfer?.ShowPlayerObject(show);
        Golfer?.m_CBall?.EnableRender(show);
    }
}
