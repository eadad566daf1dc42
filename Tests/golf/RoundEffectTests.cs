/*
 * Checks that in-game effects start, end and stay visible, by playing them through CEffectManager
 * and moving the game on with Pilot.Step. Resetting the manager, resetting the golfer or taking
 * away the golfer's main role must end what plays. The size of a spray is read from the particle
 * system itself.
 */
using Engine;
using pv;
using Q4;

namespace Plumefrolic.Tests;

public class RoundEffectTests : GolferTest
{
    [Fact]
    public void Every_effect_plays_and_ends()
    {
        CEffectManager effects = CEffectManager.Instance!;
        // IGE_BLACK_HOLE is the excluded end of the range and isn't played.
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

    /// <summary>A ball that is lost outside of the course never lands, and a player who looks elsewhere doesn't see it land.</summary>
    [Fact]
    public void A_trail_ends_with_its_shot()
    {
        CEffectManager effects = CEffectManager.Instance!;
        foreach (Action endShot in (Action[])[Golfer.Reset, () => Golfer.SetMain(false)])
        {
            // Played anew for both ways to end a shot, as the first has already stopped it.
            effects.Play(INGAMEEFFECT.IGE_BALLFLYING_SKILL3);
            endShot();
            Assert.False(effects.IsPlaying(INGAMEEFFECT.IGE_BALLFLYING_SKILL3));
        }
    }

    /// <summary>Most balls come down at least twenty metres from the camera, where turf in its real size couldn't be seen.</summary>
    [Theory]
    [InlineData(INGAMEEFFECT.IGE_BALLBOUND_ROUGH)]
    [InlineData(INGAMEEFFECT.IGE_BALLOBJECTBOUND_LEAF_A)]
    public void Spray_from_a_ball_is_visible_from_afar_too(INGAMEEFFECT effect)
    {
        // The third measurement repeats the first, to show that the small burst at 4 leaves no
        // changed size behind for later ones.
        float[] widths = [.. new[] { 25f, 4f, 25f }.Select(MeasureWidth)];
        // Size divided by distance is how wide a particle looks. With a fixed size, the ratio
        // would be 4 / 25 = 0.16 and fail.
        Assert.InRange(widths[0] / widths[1], 0.5f, 1.5f);
        Assert.Equal(widths[0], widths[2], 0.01f);

        float MeasureWidth(float distance)
        {
            CEffectManager effects = CEffectManager.Instance!;
            CameraManager cameraManager = CameraManager.Instance;
            effects.Play(effect, cameraManager.m_sCurPos + cameraManager.m_sCurLookVector * distance);
            Pilot.Step(2);
            var burst = effects.Transform.FindDescendant(CEffectManager.INGAMEEFFECTNAME[(int)effect])!.Object
                .GetAllInChildren<ParticleSystem>()[0];
            Assert.True(burst.Count > 0);
            return burst.StartSize / distance;
        }
    }
}
