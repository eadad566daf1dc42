using Engine;

namespace Plumefrolic.Tests;

public sealed class SingletonTests : WorldTest
{
    sealed class Keeper : Singleton<Keeper>
    {
        public int Hooks;

        protected override void OnInstance()
        {
            Hooks++;
            Assert.Same(this, Instance);
        }
    }

    sealed class Host : SingletonMono<Host>
    {
        public Host() => m_DontDestroy = false;
    }

    [Fact]
    public void A_manager_is_set_up_once_until_it_is_forgotten()
    {
        Keeper first = Keeper.Instance;
        Assert.Same(first, Keeper.Instance);
        Assert.Equal(1, first.Hooks);

        Keeper.Delete();
        Assert.NotSame(first, Keeper.Instance);
        Assert.Equal(1, Keeper.Instance.Hooks);
    }

    [Fact]
    public void An_old_component_that_is_destroyed_keeps_the_new_one_registered()
    {
        Host old = new SceneObject().Add<Host>();
        Host fresh = new SceneObject().Add<Host>();
        old.Object.Destroy();
        Assert.Same(fresh, Host.Instance);

        fresh.Object.Destroy();
        Assert.Null(Host.Instance);
    }

    [Fact]
    public void The_frame_caller_outlives_scenes_but_is_not_listed()
    {
        Scenes.AddSource(name => name == "Other" ? () => { } : null);
        int calls = 0;
        void Count() => calls++;
        UpdateCaller.AddUpdateCallback(Count);
        UpdateCaller.AddUpdateCallback(Count);
        Assert.Equal(0, DontDestroyOnLoadManager.Count);

        Scenes.Load("Other");
        Loop.Step(0.1f);
        Assert.Equal(2, calls);

        UpdateCaller.RemoveUpdateCallback(Count);
        Loop.Step(0.1f);
        Assert.Equal(3, calls);
    }
}
