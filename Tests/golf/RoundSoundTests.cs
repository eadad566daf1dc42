using Q4;

namespace Plumefrolic.Tests;

public sealed class RoundSoundTests : GolferTest
{
    [Fact]
    public void The_crowd_stays_on_the_course()
    {
        const int Crowd = (int)SoundManager.EnumAudioSourceIndex.gallery;
        SoundManager.Instance!.PlayGallery("GALLERY_CHEER", 1f);
        Assert.True(SoundManager.Instance.IsPlayingChannel(Crowd));
        CEngine.Instance!.EndGame();
        Pilot.Until("the round is left", static () => CSceneMgr.Instance.CurrentScene is not SceneMainGame, 60f);
        Assert.False(SoundManager.Instance.IsPlayingChannel(Crowd));
    }
}
