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
}
