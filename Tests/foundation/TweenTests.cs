using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class TweenTests : WorldTest
{
    static SceneObject CreateInactive(string name, Transform? parent = null)
    {
        var sceneObject = new SceneObject(name) { Active = false };
        sceneObject.Transform.SetParent(parent);
        return sceneObject;
    }

    static T AddTween<T>(Transform? parent = null, Action<T>? configure = null) where T : TweenBase, new()
    {
        SceneObject sceneObject = CreateInactive(typeof(T).Name, parent);
        T tween = sceneObject.Add<T>();
        configure?.Invoke(tween);
        sceneObject.Active = true;
        return tween;
    }

    static void Run(float seconds)
    {
        for (float time = 0f; time < seconds - 0.001f; time += 0.125f) Loop.Step(0.125f);
    }

    [Theory]
    [InlineData(TweenLoopMode.once, -1, 2.5f, 5f, 0)]
    [InlineData(TweenLoopMode.pingPong, -1, 1.75f, 2.5f, 0)]
    [InlineData(TweenLoopMode.once, 1, 2.5f, 10f, 1)]
    [InlineData(TweenLoopMode.pingPong, 2, 2.5f, 0f, 1)]
    public void A_tween_plays_the_requested_number_of_times(TweenLoopMode loop, int repeat, float seconds, float height, int expectedEnds)
    {
        int endCount = 0;
        TweenMove tween = AddTween<TweenMove>(configure: move =>
        {
            (move.to_, move.loopType_, move.repeat_) = (new Vector3(0f, 10f, 0f), loop, repeat);
            move.finishEvent_.Add(() => endCount++);
        });
        Run(seconds);

        AssertNear(new Vector3(0f, height, 0f), tween.Transform.Position);
        Assert.Equal(expectedEnds, endCount);
    }

    [Fact]
    public void Every_easing_leads_from_the_start_to_the_end()
    {
        foreach (TweenEasingType type in Enum.GetValues<TweenEasingType>())
        {
            Assert.Equal(0f, TweenEasing.Evaluate(type, 0f), 0.001f);
            float end = type is TweenEasingType.easeShake or TweenEasingType.punch ? 0f : 1f;
            Assert.Equal(end, TweenEasing.Evaluate(type, 1f), 0.001f);
            Assert.InRange(TweenEasing.Evaluate(type, 0.5f), -1f, 2f);
        }
    }

    [Fact]
    public void A_stopped_shake_leaves_its_object_in_place()
    {
        TweenShake shake = AddTween<TweenShake>(configure: shake => shake.Transform.Position = new Vector3(1f, 2f, 3f));
        Run(0.25f);
        Assert.NotEqual(new Vector3(1f, 2f, 3f), shake.Transform.Position);
        shake.OnStart();
        shake.TweenStop();

        AssertNear(new Vector3(1f, 2f, 3f), shake.Transform.Position);
    }

    [Fact]
    public void A_set_without_steps_plays_immediately_and_ends_after_its_timeout()
    {
        SceneObject root = CreateInactive("top");
        TweenGroup group = CreateInactive("beside", root.Transform).Add<TweenGroup>();
        group.Object.Active = true;
        AddTween<TweenMove>(group.Transform, move => (move.to_, move.repeat_) = (Vector3.UnitX, 1));
        int finishCount = 0, timeoutCount = 0;
        var set = new TweenGroupSet { isAutoPlay_ = true, timeoutDuration_ = 2f };
        set.groupList_.Add(new TweenGroupElement { groupObject_ = group, isSequence_ = false });
        set.groupFinishAction_.Add(() => finishCount++);
        set.groupTimeoutAction_.Add(() => timeoutCount++);
        TweenGroupController controller = root.Add<TweenGroupController>();
        controller.useTweenGroupSet_ = true;
        controller.tweenGroupSet_.Add(set);
        root.Active = true;

        Run(3f);
        Assert.Equal((1f, 0, 1), (group.Transform.Position.X, finishCount, timeoutCount));

        controller.OnStartGroup(set.name_);
        controller.OnSkipGroup(set.name_);
        Run(0.25f);
        Assert.Equal((1f, 0, 2), (group.Transform.Position.X, finishCount, timeoutCount));
    }

    [Fact]
    public void A_move_between_objects_ends_at_their_initial_positions_even_if_it_moves_one_of_them()
    {
        TweenMove other = AddTween<TweenMove>(
            configure: static tween => (tween.isAutoPlay_, tween.Transform.Position) = (false, Vector3.UnitX));
        TweenTargetMove move = AddTween<TweenTargetMove>(
            configure: tween => (tween.from_, tween.to_, tween.repeat_) = (tween.Object, other.Object, 1));
        Run(0.125f);
        other.Transform.Position = Vector3.UnitY;
        Run(0.375f);
        AssertNear(new Vector3(0.5f, 0f, 0f), move.Transform.Position);
    }

    [Fact]
    public void Each_sprite_is_shown_for_its_full_duration_in_copies_too()
    {
        Sprite[] sprites = [.. Enumerable.Range(0, 4).Select(static number => Sprite.FromImage($"{number}", EncodeDot()))];
        TweenSpriteAnimationUI first = AddTween<TweenSpriteAnimationUI>(configure: tween =>
        {
            tween.Object.Add<Image>();
            (tween.sprites_, tween.duration_, tween.repeat_) = (sprites, 0.25f, 1);
        });
        Image image = first.Object.Copy(null).Get<Image>()!;
        Run(0.375f);
        Assert.Same(sprites[1], image.Sprite);
        Run(0.5f);
        Assert.Same(sprites[3], image.Sprite);

        static byte[] EncodeDot()
        {
            using SkiaSharp.SKBitmap bitmap = new(1, 1);
            return bitmap.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray();
        }
    }

    [Fact]
    public void Objects_are_switched_immediately_and_for_a_while()
    {
        SceneObject activated = CreateInactive("shown"), deactivated = CreateInactive("gone");
        deactivated.Active = true;
        TweenActiveControl control = AddTween<TweenActiveControl>(configure: control =>
        {
            (control.isAutoPlay_, control.duration_) = (false, 2f);
            control.activeList_.Add(new ActiveToggleElement { gameObject_ = activated });
            control.deactiveList_.Add(new ActiveToggleElement { gameObject_ = deactivated });
        });
        control.OnStart();
        Assert.Equal((true, false), (activated.Active, deactivated.Active));
        Run(1.875f);
        Assert.Equal((true, false), (activated.Active, deactivated.Active));
        Run(0.25f);
        Assert.Equal((false, true), (activated.Active, deactivated.Active));
    }

    [Fact]
    public void A_tween_that_hides_itself_still_reports_its_end()
    {
        int endCount = 0;
        TweenActiveControl control = AddTween<TweenActiveControl>(configure: control =>
        {
            (control.isAutoPlay_, control.duration_) = (false, 0f);
            control.deactiveList_.Add(new ActiveToggleElement { gameObject_ = control.Object });
        });
        control.OnStart(() => endCount++);
        Run(0.25f);
        Assert.Equal((false, 1), (control.Object.Active, endCount));
    }

    [Fact]
    public void A_set_plays_its_groups_in_turn_and_can_be_skipped()
    {
        SceneObject root = CreateInactive("top");
        TweenGroup[] groups =
            [CreateInactive("first", root.Transform).Add<TweenGroup>(), CreateInactive("second", root.Transform).Add<TweenGroup>()];
        foreach (TweenGroup group in groups)
        {
            group.Object.Active = true;
            group.duration_ = 1f;
            AddTween<TweenMove>(group.Transform, move => (move.to_, move.repeat_) = (Vector3.UnitX, 1));
        }
        int finishCount = 0, timeoutCount = 0;
        var set = new TweenGroupSet { name_ = "in", timeoutDuration_ = 3f };
        foreach (TweenGroup group in groups) set.groupList_.Add(new TweenGroupElement { groupObject_ = group });
        set.groupFinishAction_.Add(() => finishCount++);
        set.groupTimeoutAction_.Add(() => timeoutCount++);
        TweenGroupController controller = root.Add<TweenGroupController>();
        controller.useTweenGroupSet_ = true;
        controller.tweenGroupSet_.Add(set);
        root.Active = true;

        controller.OnStartGroup("in");
        Run(1f);
        Assert.Equal((1f, 0f), (groups[0].Transform.Position.X, groups[1].Transform.Position.X));
        Run(4f);
        Assert.Equal((1f, 1), (groups[1].Transform.Position.X, finishCount));

        controller.OnStartGroup("in");
        Run(0.125f);
        controller.OnSkipGroup("in");
        Run(0.25f);
        Assert.Equal((1f, 1f, 2), (groups[0].Transform.Position.X, groups[1].Transform.Position.X, finishCount));

        controller.OnStartGroup("in");
        Run(0.5f);
        Assert.Equal(2, finishCount);
        Run(4f);
        Assert.Equal((3, 3), (finishCount, timeoutCount));
    }
}
