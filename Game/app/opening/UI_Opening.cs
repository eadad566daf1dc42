namespace Plumefrolic;

/// <summary>The layer over the opening film: its text, and finally the game's name.</summary>
public sealed class UI_Opening : Component
{
    public Q4Text m_Words;
    public FilmSkip m_Skip;

    OpeningFilm? film;
    bool hasEnded;
    KeyInputGate keys;

    protected override void OnStarted()
    {
        film = OpeningFilm.Create(VideoPlayChecker.Instance.GetCurrentPlayOpeningFile());
        if (film is null)
        {
            End();
            return;
        }
        film.SubtitleChanged += text => m_Words.text = text == "" ? "" : CTextData.GetText(text);
        film.Ended += End;
        film.Play();
    }

    protected override void OnFrame()
    {
        if (keys.IsOpen() && (Input.Pressed(Key.Enter) || Input.Pressed(Key.Space) || Input.Pressed(Key.Back)) && m_Skip.TrySkip()) End();
    }

    public void OnClickSkip() => End();

    void End()
    {
        if (hasEnded) return;
        hasEnded = true;
        SceneLogin.FadeToLogin();
    }
}
