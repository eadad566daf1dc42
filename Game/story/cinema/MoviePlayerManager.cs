namespace Plumefrolic;

/// <summary>Plays a film during a round of the story, on the hole where both take place.</summary>
public sealed class MoviePlayerManager : SingletonMono<MoviePlayerManager>
{
    /// <summary>Seconds. Texts stay until the next one appears.</summary>
    const float MaxCaptionDuration = 60f;

    OpeningFilm? film;
    UIPopupBase? words;
    float left;

    /// <summary>Called when the film is over, or was skipped.</summary>
    public event Action? Ended;

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    public static MoviePlayerManager Make() => Instance ?? new SceneObject(nameof(MoviePlayerManager)).Add<MoviePlayerManager>();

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
        if (CameraDirection.Round is null || OpeningFilm.Make(fileName) is not { } made) return false;
        (film, left) = (made, playTime > 0f ? playTime : float.PositiveInfinity);
        made.SubtitleChanged += Say;
        made.Ended += OnSkip;
        ShowRound(false);
        made.Play();
        return true;
    }

    void Say([TextKey] string text)
    {
        words?.OnClose(isForceClose: true, isAnimationSkip: true);
        words = text == "" ? null : UIWindowManager.Instance?.ShowCinema(text, MaxCaptionDuration);
    }

    protected override void OnFrame()
    {
        if (film is not null && (left -= Clock.Delta) <= 0f) OnSkip();
    }

    public void OnSkip()
    {
        if (film is not { } shown) return;
        film = null;
        shown.Object.Destroy();
        Say("");
        ShowRound(true);
        Ended?.Invoke();
    }

    /// <summary>Shows or hides the round, because its golfer may stand in the same place as one in the film.</summary>
    static void ShowRound(bool show)
    {
        Eye.ShowMainCam(show);
        Golfer?.ShowPlayerObject(show);
        Golfer?.m_CBall?.EnableRender(show);
    }
}
