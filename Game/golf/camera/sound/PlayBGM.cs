namespace Plumefrolic;

/// <summary>Starts the music of the patch screen as soon as it may play.</summary>
public sealed class PlayBGM : Component
{
    bool bgmplayed;

    protected override void OnFrame()
    {
        if (!bgmplayed) bgmplayed = SoundManager.Instance?.PlayBGMForMenuAndCourse("PATCH", loop: true) == true;
    }
}
