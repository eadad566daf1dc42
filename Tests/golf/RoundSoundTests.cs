using NetMessage;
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

    /// <summary>A watched player calls the skill while aiming, and the strike has its own sound.</summary>
    [Fact]
    public void A_skill_is_announced_once()
    {
        LayBall(105f);
        Golfer.SetSkill(SKILL.TORNADO, observeshot: true);
        Assert.True(IsEffectHeard());
        Pilot.Until("the call is over", static () => !IsEffectHeard(), 10f);
        Golfer.SetObserveSkill(SKILL.COUNT, SKILL.TORNADO);
        Assert.False(IsEffectHeard());

        static bool IsEffectHeard() => SoundManager.Instance!.IsPlayingChannel((int)SoundManager.EnumAudioSourceIndex.gameSE);
    }
}
