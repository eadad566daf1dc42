using System.Collections;
using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class ObjectTests : WorldTest
{
    readonly List<string> calls = [];

    sealed class Recorder : Component
    {
        public List<string>? Calls;

        void Record(string call) => Calls?.Add($"{Object.Name} {call}");

        protected override void OnCreated() => Record("created");

        protected override void OnEnabled() => Record("enabled");

        protected override void OnStarted() => Record("started");

        protected override void OnFrame() => Record("frame");

        protected override void OnLateFrame() => Record("late");

        protected override void OnDisabled() => Record("disabled");

        protected override void OnDestroyed() => Record("destroyed");
    }

    SceneObject CreateRecorded(string name, SceneObject parent)
    {
        var newObject = new SceneObject(name);
        newObject.Transform.SetParent(parent.Transform);
        newObject.Add<Recorder>().Calls = calls;
        return newObject;
    }

    [Fact]
    public void Hooks_run_in_order_and_a_hidden_tree_wakes_when_it_is_shown()
    {
        var root = new SceneObject("root") { Active = false };
        SceneObject child = CreateRecorded("child", root);
        Loop.Step(0.1f);
        Assert.Empty(calls);

        root.Active = true;
        Loop.Step(0.1f);
        root.Active = false;
        Loop.Step(0.1f);
        root.Destroy();

        Assert.Equal(["child created", "child enabled", "child started", "child frame", "child late", "child disabled", "child destroyed"],
            calls);
        Assert.True(child == null);
    }

    sealed class ChildDisabler : Component
    {
        protected override void OnDisabled() => Transform.Child(0).Object.Active = false;
    }

    /// <summary>Otherwise, it would be drawn for ever, because nothing else stops what is already switched off.</summary>
    [Fact]
    public void Components_disabled_under_a_hidden_parent_stop_too()
    {
        var root = new SceneObject("root");
        root.Add<ChildDisabler>();
        SceneObject child = CreateRecorded("child", root);
        root.Active = false;
        Assert.Equal("child disabled", calls[^1]);
        root.Active = true;
        Loop.Step(0.1f);
        Assert.Equal("child disabled", calls[^1]);
        child.Active = true;
        Assert.Equal("child enabled", calls[^1]);
    }

    [Fact]
    public void A_destroyed_object_disappears_from_every_search_immediately()
    {
        var root = new SceneObject("root");
        SceneObject child = CreateRecorded("child", root);
        child.Destroy();

        Assert.Null(SceneObject.Find("child"));
        Assert.Null(root.GetInChildren<Recorder>(includeHidden: true));
        Assert.Empty(root.Transform.Children);
    }

    [Fact]
    public void Rotations_are_left_handed_and_survive_a_new_parent()
    {
        var parent = new SceneObject("parent");
        parent.Transform.Position = new Vector3(1, 2, 3);
        parent.Transform.Euler = new Vector3(0, 90, 0);
        AssertNear(Vector3.UnitX, parent.Transform.Forward);

        var child = new SceneObject("child");
        child.Transform.Position = new Vector3(5, 6, 7);
        child.Transform.SetParent(parent.Transform);
        AssertNear(new Vector3(5, 6, 7), child.Transform.Position);
        parent.Transform.Position += Vector3.UnitY;
        AssertNear(new Vector3(5, 7, 7), child.Transform.Position);

        var euler = new Vector3(20, 130, 310);
        AssertNear(euler, Turn.ToEuler(Turn.FromEuler(euler)), 0.01f);
    }

    [Fact]
    public void Routines_wait_nest_and_end_with_their_object()
    {
        var holder = new SceneObject("holder");
        Recorder owner = holder.Add<Recorder>();
        var steps = new List<string>();

        IEnumerator Inner()
        {
            steps.Add("inner");
            yield return Wait.Seconds(0.25f);
            steps.Add("waited");
        }

        IEnumerator Outer()
        {
            steps.Add("start");
            yield return null;
            yield return Inner();
            yield return Wait.FrameEnd;
            steps.Add("end");
            while (true) yield return null;
        }

        Routine routine = owner.StartRoutine(Outer());
        Assert.Equal(["start"], steps);
        Loop.Step(0.1f);
        Assert.Equal(["start", "inner"], steps);
        for (int i = 0; i < 3; i++) Loop.Step(0.1f);
        Assert.Equal(["start", "inner", "waited", "end"], steps);

        holder.Active = false;
        Assert.True(routine.Done);
    }

    [Fact]
    public void A_wait_ends_even_after_the_game_has_run_for_weeks()
    {
        Clock.Scale = 1e7f;
        Loop.Step(1f);
        Clock.Scale = 1f;
        Routine routine = new SceneObject("holder").Add<Recorder>().StartRoutine(WaitOneSecond());
        for (int i = 0; i < 120; i++) Loop.Step(1f / 60f);
        Assert.True(routine.Done);

        static IEnumerator WaitOneSecond()
        {
            yield return Engine.Wait.Seconds(1f);
        }
    }

    [Fact]
    public void A_scene_is_never_ready_inside_the_load_call()
    {
        Scenes.AddSource(name => name == "Meadow" ? () => new SceneObject("flower") : null);
        var old = new SceneObject("old");
        var persistent = new SceneObject("kept");
        persistent.KeepAcrossScenes();

        SceneLoad load = Scenes.Load("Meadow");
        Assert.False(load.Done);
        Loop.Step(0.1f);

        Assert.True(load.Done);
        Assert.True(old == null);
        Assert.True(SceneObject.Find("kept") == persistent);
        Assert.Equal("Meadow", SceneObject.Find("flower")!.Scene.Name);
    }

    [Fact]
    public void A_failing_routine_ends_no_other()
    {
        Log.Strict = false;
        Recorder owner = new SceneObject("holder").Add<Recorder>();
        int frames = 0;

        IEnumerator Faulty()
        {
            yield return Wait.Until(() => throw new InvalidOperationException("a faulty condition"));
        }

        IEnumerator Healthy()
        {
            while (true)
            {
                frames++;
                yield return null;
            }
        }

        Routine faulty = owner.StartRoutine(Faulty()), healthy = owner.StartRoutine(Healthy());
        Loop.Step(0.1f);
        Assert.Equal((true, false, 2), (faulty.Done, healthy.Done, frames));
    }

    [Fact]
    public void A_routine_that_hides_its_own_object_stops()
    {
        var holder = new SceneObject("holder");

        IEnumerator Hide()
        {
            foreach (bool isVisible in (IEnumerable<bool>)[false, false]) // the loop must still come to its end
            {
                holder.Active = isVisible;
                if (isVisible) yield return null;
            }
        }

        Assert.True(holder.Add<Recorder>().StartRoutine(Hide()).Done);
    }

    [Fact]
    public void A_scene_that_fails_to_fill_is_still_loaded()
    {
        Log.Strict = false;
        Scenes.AddSource(name => name == "Bog" ? () => throw new InvalidOperationException("a faulty scene") : null);
        SceneLoad load = Scenes.Load("Bog");
        Loop.Step(0.1f);
        Assert.True(load.Done);
        Assert.Equal("Bog", Scenes.Active.Name);
    }
}
