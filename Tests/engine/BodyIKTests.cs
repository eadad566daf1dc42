using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class BodyIKTests : WorldTest
{
    /// <summary>A stick figure that stands still, with its knees bent slightly forwards.</summary>
    static Animator CreateFigure()
    {
        var bones = new List<Bone>();
        void AddBone(string name, int parent, float x, float y, float z) =>
            bones.Add(new Bone(name, parent, new Vector3(x, y, z), Quaternion.Identity, Vector3.One));
        AddBone("Bip01", -1, 0f, 1f, 0f);
        AddBone("Bip01 Spine2", 0, 0f, 0.4f, 0f);
        AddBone("Bip01 Head", 1, 0f, 0.2f, 0f);
        foreach ((string side, float x) in new[] { ("L", -0.1f), ("R", 0.1f) })
        {
            int thigh = bones.Count;
            AddBone($"Bip01 {side} Thigh", 0, x, 0f, 0f);
            AddBone($"Bip01 {side} Calf", thigh, 0f, -0.45f, 0.1f);
            AddBone($"Bip01 {side} Foot", thigh + 1, 0f, -0.45f, -0.1f);
        }
        Animator animator = new Model("sticks", [.. bones], [], [new ModelClip("stand", 1f, [], [], [])], []).Create().Get<Animator>()!;
        animator.Play("stand");
        return animator;
    }

    [Fact]
    public void A_raised_foot_arrives_with_its_knee_forward_while_the_other_leg_keeps_its_pose()
    {
        Animator animator = CreateFigure();
        var target = new Vector3(0.15f, 0.3f, 0.1f);
        Quaternion tilt = Turn.FromEuler(20f, 0f, 0f);
        Vector3 leftFootPosition = animator.Transform.FindDescendant("Bip01 L Foot")!.Position;
        FootIK foot = animator.IK!.RightFoot;
        animator.Posed += () => (foot.Position, foot.Rotation, foot.Weight) = (target, tilt, 1f);
        for (int i = 0; i < 3; i++)
        {
            Loop.Step(0.1f);
            AssertNear(target, animator.Transform.FindDescendant("Bip01 R Foot")!.Position, 1e-3f);
        }
        AssertNear(Vector3.Transform(Vector3.UnitY, tilt), animator.Transform.FindDescendant("Bip01 R Foot")!.Up, 1e-3f);
        Assert.True(animator.Transform.FindDescendant("Bip01 R Calf")!.Position.Z > 0.25f);
        AssertNear(leftFootPosition, animator.Transform.FindDescendant("Bip01 L Foot")!.Position);
    }

    [Fact]
    public void An_unreachable_target_stretches_the_leg_towards_it()
    {
        Animator animator = CreateFigure();
        animator.Posed += () => (animator.IK!.LeftFoot.Position, animator.IK.LeftFoot.Weight) = (new Vector3(-0.1f, -5f, 0f), 1f);
        Loop.Step(0.1f);
        AssertNear(new Vector3(-0.1f, 1f - 0.922f, 0f), animator.Transform.FindDescendant("Bip01 L Foot")!.Position, 2e-3f);
    }

    [Theory]
    [InlineData(1f, 0f, 90f)]
    [InlineData(0.5f, 0f, 45f)]
    [InlineData(1f, 0.75f, 45f)]
    public void The_head_turns_to_its_target_within_its_limits(float weight, float clamp, float expected)
    {
        Animator animator = CreateFigure();
        animator.Posed += () => animator.IK!.LookAt(new Vector3(9f, 1.6f, 0f), weight, body: 0f, head: 1f, clamp);
        Loop.Step(0.1f);
        Assert.Equal(expected, animator.Transform.FindDescendant("Bip01 Head")!.Euler.Y, 0.1f);
    }
}
