using System.Numerics;
using Engine;
using Xunit;

namespace Plumefrolic.Tests;

public sealed class AnimatorTests : WorldTest
{
    static readonly Bone[] Bones =
    [
        new("root", -1, Vector3.Zero, Quaternion.Identity, Vector3.One),
        new("Bip01 L Hand", 0, new Vector3(-1f, 0f, 0f), Quaternion.Identity, Vector3.One),
        new("Bip01 R Hand", 0, new Vector3(1f, 0f, 0f), Quaternion.Identity, Vector3.One),
    ];

    /// <summary>The left hand rises by one in a second, then "rest" goes round for ever.</summary>
    static Animator Wave()
    {
        JointTrack rise = new(JointTrack.Kind.Move, 1, [0f, 1f], [new Vector4(-1f, 0f, 0f, 0f), new Vector4(-1f, 1f, 0f, 0f)]);
        var model = new Model("waver", Bones, [], [new Movement("wave", 1f, "rest", [rise], []), new Movement("rest", 0.5f, "rest", [], [])], []);
        return model.Make().Get<Animator>()!;
    }

    static float Height(Animator animator, string hand) => animator.Transform.FindDeep(hand)!.Position.Y;

    [Fact]
    public void A_clip_moves_its_joints_tells_its_events_once_and_leads_to_the_next()
    {
        Animator animator = Wave();
        int calls = 0;
        animator.AddEvent("wave", 0.5f, () => calls++);
        animator.Play("wave");
        Loop.Step(0.25f);
        Assert.Equal(0.25f, Height(animator, "Bip01 L Hand"), 3);
        Assert.Equal(0, calls);
        Loop.Step(0.25f);
        Loop.Step(0.25f);
        Assert.Equal(1, calls);
        Loop.Step(0.25f);
        Assert.Equal("rest", animator.Current);
        for (int i = 0; i < 8; i++) Loop.Step(0.25f);
        Assert.Equal(0f, Height(animator, "Bip01 L Hand"), 3);
        Assert.Equal("rest", animator.Current);
    }

    [Fact]
    public void A_left_handed_player_moves_the_other_hand()
    {
        Animator animator = Wave();
        animator.Mirrored = true;
        animator.Play("wave", from: 0.5f);
        Assert.Equal(0.5f, Height(animator, "Bip01 R Hand"), 3);
        Assert.Equal(0f, Height(animator, "Bip01 L Hand"), 3);
    }

    [Fact]
    public void An_unknown_clip_changes_nothing()
    {
        Animator animator = Wave();
        animator.Play("wave", from: 0.5f);
        Assert.False(animator.Play("dance"));
        Assert.Equal("wave", animator.Current);
    }

    [Fact]
    public void Packed_models_read_back_whole_and_cut_ones_are_refused()
    {
        byte[] file = ModelFile.Write(Wave().Model!);
        Model read = ModelFile.Read(file);
        Assert.Equal(Bones, read.Bones);
        Assert.Equal("rest", read.FindClip("wave")!.Next);
        Assert.Equal(1f, read.FindClip("wave")!.Tracks[0].Keys[1].Y);
        Assert.ThrowsAny<IOException>(() => ModelFile.Read(file[..^20]));
    }
}
