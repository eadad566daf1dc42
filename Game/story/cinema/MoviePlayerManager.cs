namespace Plumefrolic;

/// <summary>Plays a film in the middle of a story's round, on the hole where both happen.</summary>
public sealed class MoviePlayerManager : SingletonMono<MoviePlayerManager>
{
    /// <summary>Words stay until others come.</summary>
    const float LongestWords = 60f;

    OpeningFilm? film;
    UIPopupBase? words;
    float left;

    /// <summary>The film is over, or was skipped.</summary>
    public event Action? Ended;

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    public static MoviePlayerManager Make() => Instance ?? new SceneObject(nameof(MoviePlayerManager)).Add<MoviePlayerManager>();

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    /// <param name="playTime">Seconds; 0 for the whole film.</param>
    /// <returns>False if there is no such film for the present hole.</returns>
    public bool StartMovieFile(string fileName, float playTime)
    {
        OnSkip();
        if (CameraDirection.Round is null || OpeningFilm.Make(fileName) is not { } made) return false;
        (film, left) = (made, playTime > 0f ? playTime : float.PositiveInfinity);
        made.Said += Say;
        made.Ended += OnSkip;
        ShowRound(false);
        made.Play();
        return true;
    }

    void Say([TextKey] string text)
    {
        words?.OnClose(isForceClose: true, isAnimationSkip: true);
        words = text == "" ? null : UIWindowManager.Instance?.ShowCinema(text, LongestWords);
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

    /// <summary>The round's golfer may stand where one of the film does.</summary>
    static void ShowRound(bool show)
    {
        Eye.ShowMainCam(show);
        Golfer?.ShowPlayerObject(show);
        Golfer?.m_CBall?.EnableRender(show);
    }
}
