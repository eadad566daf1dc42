using pv;

namespace Plumefrolic.Tests;

public class RoundEffectTests : GolferTest
{
    [Fact]
    public void EveryEffectPlaysAndEnds()
    {
        CEffectManager effects = CEffectManager.Instance!;
        for (INGAMEEFFECT effect = 0; effect < INGAMEEFFECT.IGE_BLACK_HOLE; effect++)
        {
            effects.Play(effect);
            Assert.True(effects.IsPlaying(effect), $"{effect} doesn't play");
            Pilot.Step(2);
            effects.Reset();
            Assert.False(effects.IsPlaying(effect), $"{effect} doesn't end");
        }
        Assert.Empty(Pilot.Errors);
    }

    /// <summary>A ball that is lost beyond the course never lands, and whoever looks elsewhere doesn't see it land.</summary>
    [Fact]
    public void ATrailEndsWithItsShot()
    {
        CEffectManager effects = CEffectManager.Instance!;
        foreach (Action end in (Action[])[Golfer.Reset, () => Golfer.SetMain(false)])
        {
            effects.Play(INGAMEEFFECT.IGE_BALLFLYING_SKILL3);
            end();
            Assert.False(effects.IsPlaying(INGAMEEFFECT.IGE_BALLFLYING_SKILL3));
        }
    }
}
