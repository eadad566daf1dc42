/*
 * Sends the events with which a scene starts an effect, and finds where the effect was attached by
 * comparing the particle systems before and after each event.
 */
using Engine;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Scenes control the game only through its events.</summary>
public sealed class DirectedEffectTests : GolferTest
{
    const string Effect = PathData.EFFECT_PREFAB_PATH + "EFF_CaddySleep/EFF_CaddyDust_01";

    [Fact]
    public void A_scene_can_attach_an_effect_to_the_golfer_or_its_ball()
    {
        Assert.Equal([Golfer.m_CBall!.Transform], FireEffect(Effect, "Ball"));
        Assert.Equal([Golfer.Transform], FireEffect(Effect, "MyPlayer", "Begin"));
        // An unknown target, or none, still gives one effect, but it hangs on nothing, so its
        // parent is null.
        Assert.Equal([null], FireEffect(Effect, "Nobody"));
        Assert.Equal([null], FireEffect(Effect));
        Assert.Empty(FireEffect("Effects/None", "Ball"));
        Assert.Empty(Pilot.Errors);
    }

    /// <returns>The objects to which the new effects are attached.</returns>
    static List<Transform?> FireEffect(params string[] values)
    {
        HashSet<ParticleSystem> before = [.. Scenes.FindAll<ParticleSystem>()];
        MessageQueue.SendEvent("DirectingManager/FireEffect", values);
        // Particles sit one level below the object that gets attached, so the target is the
        // parent's parent.
        return [.. Scenes.FindAll<ParticleSystem>().Where(particles => !before.Contains(particles))
            .Select(static particles => particles.Transform.Parent!.Parent)];
    }
}
