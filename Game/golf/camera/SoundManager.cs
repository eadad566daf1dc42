namespace Q4;

/// <summary>The one voice of the game: music, effects and speech by name.</summary>
public sealed class SoundManager : SingletonMono<SoundManager>
{
    public void PlayGameSE(string name, float volume) { }

    public void PlayGameSELoop(string name, float volume) { }

    public void StopGameSELoop(string name, float fadingTime) { }

    public void StopAllGameSE() { }

    public void StopBGM(float fadingTime) { }

    /// <param name="replay">Begins the piece anew if it plays already.</param>
    public void PlayBGMForMenuAndCourse(string key, bool replay) { }
}
