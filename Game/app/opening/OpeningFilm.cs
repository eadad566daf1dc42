namespace Plumefrolic;

/// <summary>
/// A film that the game plays by itself: a hole, a camera that moves over it, golfers, words and sounds. It is measured from the first tee.
/// </summary>
public sealed class OpeningFilm : Component
{
    /// <summary>It is seen before all that the round or the lobby shows, even if something brings that back meanwhile.</summary>
    const int DepthAbove = 10;

    public string m_Hole = "";
    public CinematicCamera m_Camera;
    public FilmCue[] Cues = [];

    int next;
    float time;
    bool isHeld;

    /// <summary>Whom it is about.</summary>
    public eCHAR_TYPE Hero { get; private set; }

    /// <summary>Somebody says something.</summary>
    public event Action<string>? Said;

    public event Action? Ended;

    /// <summary>
    /// Puts the film on its hole. Outside of rounds that becomes part of the present scene; a round must be there already.
    /// </summary>
    /// <param name="hero">The leader of the player's golfers where nobody says otherwise.</param>
    public static OpeningFilm? Make(string name, eCHAR_TYPE? hero = null)
    {
        if (ResourceLoader.LoadPrefab(PathData.VIDEO_OPENING_PATH + name)?.Make(active: false).Get<OpeningFilm>() is not { } film)
            return null;
        film.Hero = hero ?? Golfers.m_leaderCharacter;
        film.m_Camera.Object.Get<Camera>()!.Depth += DepthAbove;
        if (CameraDirection.Round is null)
        {
            if (LobbyStage.Current is null) HoleScenes.Find(film.m_Hole)?.Invoke(); // else the home course is there already
        }
        else if (CEngine.Instance!.m_tSceneName != film.m_Hole)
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

    /// <summary>
    /// A player who looks at another window sees the rest afterwards. Nothing else moves beside a film, so everything stands still.
    /// </summary>
    protected override void OnPaused(bool paused) => Hold(paused);

    protected override void OnDestroyed() => Hold(false);

    void Hold(bool holds)
    {
        if (holds != isHeld) Clock.Scale = holds ? 0f : 1f;
        isHeld = holds;
    }

    protected override void OnFrame()
    {
        time += Clock.Delta;
        for (; next < Cues.Length && Cues[next].Time <= time; next++)
        {
            if (Cues[next].Sound != "") SoundManager.Instance?.PlayGameSE(Cues[next].Sound, 1f);
            else Said?.Invoke(Cues[next].Text);
        }
        if (!m_Camera.IsPlaying) Ended?.Invoke();
    }
}
