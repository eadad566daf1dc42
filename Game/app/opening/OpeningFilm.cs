namespace Plumefrolic;

/// <summary>
/// A film rendered by the game: a hole, a moving camera, golfers, text and sounds. Positions are relative to the first tee.
/// </summary>
public sealed class OpeningFilm : Component
{
    /// <summary>
    /// Added to the camera's depth, so that the film stays in front of the round or the lobby even if something shows them again.
    /// </summary>
    const int DepthOffset = 10;

    public string m_Hole = "";
    public CinematicCamera m_Camera;
    public FilmCue[] Cues = [];

    int nextCue;
    float elapsedTime;
    bool isPaused;

    /// <summary>The golfer that the film is about.</summary>
    public eCHAR_TYPE Hero { get; private set; }

    /// <summary>Raised when somebody in the film speaks.</summary>
    public event Action<string>? SubtitleChanged;

    public event Action? Ended;

    /// <summary>
    /// Creates the film on its hole. Outside of rounds, the hole is added to the current scene; in a round, it must be loaded already.
    /// </summary>
    /// <param name="hero">The film's hero; by default the player's leader.</param>
    public static OpeningFilm? Create(string name, eCHAR_TYPE? hero = null)
    {
        if (ResourceLoader.LoadPrefab(PathData.VIDEO_OPENING_PATH + name)?.Create(active: false).Get<OpeningFilm>() is not { } film)
            return null;
        film.Hero = hero ?? Golfers.m_leaderCharacter;
        film.m_Camera.Object.Get<Camera>()!.Depth += DepthOffset;
        if (CameraDirection.Round is null)
        {
            if (LobbyStage.Current is null) HoleScenes.FindLoader(film.m_Hole)?.Invoke(); // otherwise the home course is already loaded
        }
        else if (GameEngine.m_tSceneName != film.m_Hole)
        {
            film.Object.Destroy();
            return null;
        }
        if (SceneObject.Find("/Teeposition")?.Transform.Find("Original/T1") is { } tee)
            (film.Transform.Position, film.Transform.Rotation) = (tee.Position, tee.Rotation);
        return film;
    }

    public void Play()
    {
        Object.Active = true;
        m_Camera.StartAnimation(new CinematicCutData());
    }

    /// <summary>Pauses the film while the player uses another window. Everything else is paused during a film anyway.</summary>
    protected override void OnPaused(bool isPaused) => SetPaused(isPaused);

    protected override void OnDestroyed() => SetPaused(false);

    void SetPaused(bool pauses)
    {
        if (pauses != isPaused) Clock.Scale = pauses ? 0f : 1f;
        isPaused = pauses;
    }

    protected override void OnFrame()
    {
        elapsedTime += Clock.Delta;
        for (; nextCue < Cues.Length && Cues[nextCue].Time <= elapsedTime; nextCue++)
        {
            if (Cues[nextCue].Sound != "") SoundManager.Instance?.PlayGameSE(Cues[nextCue].Sound, 1f);
            else SubtitleChanged?.Invoke(Cues[nextCue].Text);
        }
        if (!m_Camera.IsPlaying) Ended?.Invoke();
    }
}
