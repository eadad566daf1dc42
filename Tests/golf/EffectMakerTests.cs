/*
 * Plays effects in a running round and checks when they appear, end and return to their place.
 * Named effects are objects that wait under the director's Resource, grouped by kind, and are
 * moved and shown when played, so most tests fetch one with GetEffect before they trigger it. Each
 * then lets the Pilot run for some frames or seconds and looks at the object again. Single bursts
 * are counted instead, since each gets an object of its own, and the last test only checks how a
 * shot is classified.
 */
using System.Numerics;
using Engine;
using NetMessage;
using pv;
using Q4.effect;

namespace Plumefrolic.Tests;

public class EffectMakerTests : GolferTest
{
    static EffectDirector Director => EffectDirector.Instance!;

    static SceneObject GetEffect(string group, string name) => Director.Resource!.FindChild($"{group}/EFF_{name}")!;

    /// <summary>Every effect that the game can play must be visible, and be back at its place when it has ended.</summary>
    [Fact]
    public void Every_effect_is_visible_and_reusable()
    {
        List<SceneObject> effects =
            [.. Director.Resource!.Transform.Children.SelectMany(static group => group.Children).Select(static effect => effect.Object)];
        // Parents are noted before anything is fired, in the order of the effects, so that each
        // can be compared by index at the end.
        List<Transform> parents = [.. effects.Select(static effect => effect.Transform.Parent!)];
        var visibleEffects = new HashSet<string>();
        foreach (EffectMaker maker in Director.Object.GetAllInChildren<EffectMaker>(includeHidden: true))
        {
            maker.m_StartTime = 0f;
            Director.Fire(maker.Object, TYPE_ROOT_EFFECTMAKER.SKILL_OBJECT, Cup, Quaternion.Identity);
            // Two steps are all the time an effect gets to appear, so the maker's start time is
            // set to zero above.
            Pilot.Step(2);
            foreach (SceneObject effect in effects)
                if (effect.ActiveInScene) visibleEffects.Add(effect.Name);
            // Cleared before the next maker fires, so that effects still running don't pass for
            // those of the next one.
            Director.ClearRootEffectMaker();
            Pilot.Step(2);
        }
        // Joining the names makes a failure list the effects that never showed.
        Assert.Equal("", string.Join(" ", effects.Select(static effect => effect.Name).Except(visibleEffects)));
        for (int i = 0; i < effects.Count; i++) Assert.Same(parents[i], effects[i].Transform.Parent);
        Assert.Empty(Pilot.Errors);
    }

    [Fact]
    public void An_effect_ends_by_itself_and_can_be_reused()
    {
        SceneObject burst = GetEffect("SKILL", "BUBBLESHOT_END");
        Transform parent = burst.Transform.Parent!;
        // The second pass fails if the first one left the object in a state from which it can't be
        // played again.
        for (int time = 0; time < 2; time++)
        {
            EffectTriggerImpact.Instance!.Play("SKILL/BUBBLESHOT_END", Cup);
            Pilot.Step(2);
            Assert.True(burst.ActiveInScene);
            Assert.InRange(Vector3.Distance(Cup, burst.Transform.Position), 0f, 0.01f);
            Pilot.WaitSeconds(4f);
            Assert.False(burst.Active);
            Assert.Same(parent, burst.Transform.Parent);
        }
    }

    /// <summary>The effect of a skill must fade out with it, not vanish.</summary>
    [Fact]
    public void A_skills_effect_fades()
    {
        SceneObject trail = GetEffect("SKILL", "BLACKHOLE_TRAIL");
        EffectTriggerImpact.Instance!.Play("SKILL/BLACKHOLE_TRAIL", Cup);
        Pilot.WaitSeconds(1f);
        ParticleSystem sparks = trail.GetInChildren<ParticleSystem>()!;
        // Read while the effect is at full strength, as the fade changes the rate itself.
        float rate = sparks.Rate;
        Assert.Same(Golfer.m_CBall!.Transform, trail.Transform.Parent);
        EffectTriggerImpact.Instance.FadeOut();
        Pilot.WaitSeconds(0.6f);
        // Both limits matter: a rate of zero would mean that the sparks stopped at once, and one
        // near the old rate that they don't fade.
        Assert.InRange(sparks.Rate, 0.01f, rate * 0.9f);
        Pilot.WaitSeconds(1f);
        Assert.False(trail.Active);
    }

    [Fact]
    public void A_caddie_that_wakes_up_stops_snoring()
    {
        SceneObject snore = GetEffect("CADDIE", "SNORE");
        Golfer.m_CPet!.PlayAnimation(PETANIMATION.PA_INGAME_IDLE03_SLEEP01);
        Pilot.WaitSeconds(1f);
        Assert.True(snore.ActiveInScene);
        Golfer.m_CPet.PlayAnimation(PETANIMATION.PA_INGAME_IDLE03_SLEEP_WAKE);
        Pilot.WaitSeconds(1.5f);
        Assert.False(snore.ActiveInScene);
    }

    /// <summary>The caddie cheers again while the sparkles of its last cheer are still fading.</summary>
    [Fact]
    public void One_movement_takes_over_anothers_sparkles()
    {
        SceneObject cheer = GetEffect("CADDIE", "CHEER");
        Golfer.m_CPet!.PlayAnimation(PETANIMATION.PA_INGAME_IDLE02_CHEER01);
        Pilot.WaitSeconds(1f);
        Golfer.m_CPet.PlayAnimation(PETANIMATION.PA_INGAME_IDLE02_CHEER02);
        Pilot.WaitSeconds(1.5f);
        // This is 2.5 seconds after the first cheer began and 1.5 after the second, so the end of
        // the first mustn't have hidden the shared object.
        Assert.True(cheer.ActiveInScene);
    }

    [Fact]
    public void Single_bursts_do_not_share_an_object()
    {
        // Objects with this name may exist already, so only the difference counts.
        int before = CountBursts();
        for (int i = 0; i < 3; i++) MessageQueue.SendEvent("Q4.effect.EffectTriggerOneshot/PlayOneShot", ["ROUGH_BOUND"]);
        // All three events arrive without a frame between them, and still each must get its own
        // object.
        Assert.Equal(before + 3, CountBursts());
        Pilot.WaitSeconds(4f);
        Assert.Equal(before, CountBursts());

        static int CountBursts() => Scenes.FindAll<Effect>().Count(static effect => effect.Object.Name.Contains("ROUGH_BOUND"));
    }

    /// <summary>
    /// Distances are squared: 49 is 7 m and still an approach, 64 is 8 m and a second shot. The
    /// last row shows that a putter decides the matter even on the teeing ground.
    /// </summary>
    [Theory]
    [InlineData(10f, TERRAINGROUP.TG_TEEINGGROUND, eCLUB_GROUP.CG_DRIVER, SHOT_ORDER_TYPE.TEE)]
    [InlineData(49f, TERRAINGROUP.TG_FAIRWAY, eCLUB_GROUP.CG_WEDGE, SHOT_ORDER_TYPE.APPROACH)]
    [InlineData(64f, TERRAINGROUP.TG_FAIRWAY, eCLUB_GROUP.CG_WEDGE, SHOT_ORDER_TYPE.SECOND)]
    [InlineData(10f, TERRAINGROUP.TG_TEEINGGROUND, eCLUB_GROUP.CG_PUTTER, SHOT_ORDER_TYPE.PUTT)]
    public void Shots_are_told_apart(float distanceSquared, TERRAINGROUP lie, eCLUB_GROUP club, SHOT_ORDER_TYPE expected) =>
        Assert.Equal(expected, EffectTriggerImpact.GetShotOrder(distanceSquared, lie, club));
}
