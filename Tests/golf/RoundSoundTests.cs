/*
 * Checks by sound channel, not by clip, that the crowd falls silent when a round is left, and that
 * a skill is heard only when it is chosen.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class RoundSoundTests : GolferTest
{
    [Fact]
    public void The_crowd_stays_on_the_course()
    {
        const int CrowdChannel = (int)SoundManager.EnumAudioSourceIndex.gallery;
        SoundManager.Instance!.PlayGallery("GALLERY_CHEER", 1f);
        // Without this check, a cheer that never started would pass the test too.
        Assert.True(SoundManager.Instance.IsPlayingChannel(CrowdChannel));
        CEngine.Instance!.EndGame();
        Pilot.WaitUntil("the round is left", static () => CSceneMgr.Instance.CurrentScene is not SceneMainGame, 60f);
        Assert.False(SoundManager.Instance.IsPlayingChannel(CrowdChannel));
    }

    /// <summary>A watched player calls the skill while aiming, and the strike has its own sound.</summary>
    [Fact]
    public void A_skill_is_announced_once()
    {
        PlaceBall(105f);
        Golfer.SetSkill(SKILL.TORNADO, observeshot: true);
        Assert.True(IsEffectPlaying());
        // The first call must have ended, or its rest would be taken for a second announcement
        // below.
        Pilot.WaitUntil("the call is over", static () => !IsEffectPlaying(), 10f);
        Golfer.SetObserveSkill(SKILL.COUNT, SKILL.TORNADO);
        Assert.False(IsEffectPlaying());

        static bool IsEffectPlaying() => SoundManager.Instance!.IsPlayingChannel((int)SoundManager.EnumAudioSourceIndex.gameSE);
    }
}
