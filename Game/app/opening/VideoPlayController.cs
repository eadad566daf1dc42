namespace Plumefrolic;

/// <summary>Plays a film in place of the lobby, and then runs a follow-up action.</summary>
public sealed class VideoPlayController : UIPopupBase
{
    public FilmSkip m_Skip;

    OpeningFilm? film;
    Action? onVideoFinished;
    KeyInputGate keys;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onVideoFinished = metadata!.Get<Action>("onFinishedCallback");
        film = OpeningFilm.Create(metadata.Get("path", ""), metadata.Get("hero", Golfers.m_leaderCharacter));
        if (film is null)
        {
            OnClose();
            return;
        }
        LobbyStage.OpenEmpty();
        LobbyStage.Current?.SetVisible(false); // the film has its own camera
        film.Ended += OnClose;
        film.Play();
    }

    protected override void OnFrame()
    {
        if (keys.IsOpen(this) && (Input.Pressed(Key.Enter) || Input.Pressed(Key.Space)) && m_Skip.TrySkip()) OnClose();
    }

    public void OnClickSkip() => OnClose();

    public override bool TouchBackButtonClose() => m_Skip.TrySkip();

    public override void OnExit()
    {
        if (film != null) film!.Object.Destroy();
        LobbyStage.Current?.SetVisible(true);
        base.OnExit();
    }

    /// <summary>The follow-up action is dropped if the film is closed together with all other windows.</summary>
    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        base.OnClose(isForceClose, isAnimationSkip);
        (Action? callback, onVideoFinished) = (onVideoFinished, null);
        if (!isAnimationSkip) callback?.Invoke();
    }
}

public static class VideoWindows
{
    /// <param name="path">The film's template.</param>
    /// <param name="hero">The film's hero.</param>
    public static UIPopupBase? ShowPopupVideoPlayer(this UIWindowManager windows, string path, eCHAR_TYPE hero,
        Action onFinishedCallback) =>
        windows.ShowVideoPopup(PathData.UI_PREFAB_PATH, "VideoPopup",
            new Metadata { { "path", path }, { "hero", hero }, { "onFinishedCallback", onFinishedCallback } });
}
