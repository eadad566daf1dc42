using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class AnimatorTests : WorldTest
{
    static readonly Bone[] Bones =
    [
        new("root", -1, Vector3.Zero, Quaternion.Identity, Vector3.One),
        new("Bip01 L Hand", 0, new Vector3(-1f, 0f, 0f), Quaternion.Identity, Vector3.One),
        new("Bip01 R Hand", 0, new Vector3(1f, 0f, 0f), Quaternion.Identity, Vector3.One),
    ];

    /// <summary>A model whose left hand can rise by one in a second, jump twice as high, or rest for half a second.</summary>
    static Animator CreateWaver(string states = "")
    {
        JointTrack CreateRise(float height) =>
            new(JointTrack.JointProperty.Position, 1, [0f, 1f], [new Vector4(-1f, 0f, 0f, 0f), new Vector4(-1f, height, 0f, 0f)]);
        var model = new Model("waver", Bones, [],
        [
            new ModelClip("wave", 1f, [CreateRise(1f)], [], [new ModelClipEvent(0.5f, "face", 3)]),
            new ModelClip("jump", 1f, [CreateRise(2f)], [], []),
            new ModelClip("rest", 0.5f, [], [], []),
        ], []);
        Animator animator = model.Create().Get<Animator>()!;
        var faults = new List<TemplateFault>();
        animator.Controller = ControllerFile.Read("test", $"<Controller>{states}</Controller>", faults);
        Assert.Empty(faults);
        return animator;
    }

    static float GetHeight(Animator animator, string hand) => animator.Transform.FindDescendant(hand)!.Position.Y;

    static void Step(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds / 0.25f); i++) Loop.Step(0.25f);
    }

    [Fact]
    public void A_state_fires_its_events_once_and_leads_to_the_next_which_loops()
    {
        Animator animator = CreateWaver("""<State name="wave"><Next state="idle"/></State><State name="idle" clip="rest" loop="true"/>""");
        (int middleCount, int endCount) = (0, 0);
        var events = new List<ModelClipEvent>();
        animator.EventReached += events.Add;
        animator.AddEvent("wave", 0.5f, () => middleCount++);
        animator.AddEvent("wave", 9f, () => endCount++);
        animator.Play("wave");
        Step(0.25f);
        Assert.Equal(0.25f, GetHeight(animator, "Bip01 L Hand"), 3);
        Assert.Equal(0, middleCount);
        Step(0.5f);
        Assert.Equal((1, 0), (middleCount, endCount));
        Step(0.25f);
        Assert.Equal((1, 1), (middleCount, endCount));
        Step(2f);
        Assert.Equal("idle", animator.CurrentStateName);
        Assert.Equal(new ModelClipEvent(0.5f, "face", 3), Assert.Single(events));
        Assert.Equal(0f, GetHeight(animator, "Bip01 L Hand"), 3);
        Assert.Equal((1, 1), (middleCount, endCount));
    }

    [Fact]
    public void A_clip_without_a_state_plays_once_and_keeps_its_last_pose()
    {
        Animator animator = CreateWaver();
        animator.Play("wave", startFraction: 0.5f);
        Step(3f);
        Assert.Equal(("wave", 1f), (animator.CurrentStateName, animator.NormalizedTime));
        Assert.Equal(1f, GetHeight(animator, "Bip01 L Hand"), 3);
        Assert.False(animator.Play("dance"));
        Assert.Equal("wave", animator.CurrentStateName);
    }

    [Fact]
    public void A_cross_fade_melts_the_old_pose_into_the_new_one()
    {
        Animator animator = CreateWaver();
        animator.Play("wave", startFraction: 1f);
        animator.Play("rest", crossFade: 0.5f);
        Assert.Equal(1f, GetHeight(animator, "Bip01 L Hand"), 3);
        Step(0.25f);
        Assert.True(animator.InTransition);
        Assert.Equal(0.5f, GetHeight(animator, "Bip01 L Hand"), 3);
        Step(0.25f);
        Assert.False(animator.InTransition);
        Assert.Equal(0f, GetHeight(animator, "Bip01 L Hand"), 3);
    }

    [Fact]
    public void A_trigger_opens_its_transition_once()
    {
        Animator animator = CreateWaver("""
            <State name="rest" loop="true"><Next state="wave" when="GO"/></State>
            <State name="wave"><Next state="rest" when="tired" atEnd="true"/></State>
            """);
        animator.Play("rest");
        Step(1f);
        Assert.Equal("rest", animator.CurrentStateName);
        animator.Parameters.Fire("GO");
        Step(2f);
        Assert.Equal("wave", animator.CurrentStateName);
        animator.Parameters["tired"] = 1;
        Step(1f);
        Assert.Equal("rest", animator.CurrentStateName);
    }

    [Fact]
    public void Another_clip_can_stand_in_until_it_is_removed()
    {
        Animator animator = CreateWaver();
        animator.ReplaceClip("wave", "jump");
        animator.Play("wave", startFraction: 1f);
        Assert.Equal(2f, GetHeight(animator, "Bip01 L Hand"), 3);
        animator.RestoreClips();
        animator.Play("wave", startFraction: 1f);
        Assert.Equal(1f, GetHeight(animator, "Bip01 L Hand"), 3);
    }

    [Fact]
    public void A_left_handed_player_moves_the_other_hand()
    {
        Animator animator = CreateWaver();
        animator.IsMirrored = true;
        animator.Play("wave", startFraction: 0.5f);
        Assert.Equal(0.5f, GetHeight(animator, "Bip01 R Hand"), 3);
        Assert.Equal(0f, GetHeight(animator, "Bip01 L Hand"), 3);
    }

    [Fact]
    public void Errors_in_a_controller_are_reported_with_their_line()
    {
        var faults = new List<TemplateFault>();
        const string Text = "<Controller>\n<State name='wave' loud='1'/>\n<State name='sit' clip='sit'>\n"
            + "<Juggler/><Next state='fly'/></State></Controller>";
        ControllerFile.Read("file", Text, faults, clip => clip == "wave");
        Assert.Equal([2, 4, 3, 3], faults.Select(fault => fault.Line));
    }

    [Fact]
    public void Packed_models_read_back_completely_and_truncated_ones_are_refused()
    {
        byte[] bytes = ModelFile.Write(CreateWaver().Model!);
        Model restored = ModelFile.Read(bytes);
        Assert.Equal(Bones, restored.Bones);
        Assert.Equal(1f, restored.FindClip("wave")!.Tracks[0].Keys[1].Y);
        Assert.ThrowsAny<IOException>(() => ModelFile.Read(bytes[..^20]));
    }

    [Fact]
    public void An_event_may_hide_its_animator_while_the_others_continue()
    {
        Animator first = CreateWaver(), second = CreateWaver();
        first.Play("wave");
        second.Play("wave");
        first.AddEvent("wave", 0.25f, () => first.Object.Active = false);
        Step(0.25f);
        Assert.Equal(0.25f, second.NormalizedTime);
    }

    [Fact]
    public void A_failing_event_stops_no_other_animator()
    {
        Log.Strict = false;
        Animator first = CreateWaver(), second = CreateWaver();
        first.Play("wave");
        second.Play("wave");
        first.AddEvent("wave", 0.25f, () => throw new InvalidOperationException("a faulty event"));
        Step(0.5f);
        Assert.Equal((0.5f, 0.5f), (first.NormalizedTime, second.NormalizedTime));
    }
}
