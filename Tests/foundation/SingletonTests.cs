using Engine;

namespace Plumefrolic.Tests;

public sealed class SingletonTests : WorldTest
{
    sealed class TestManager : Singleton<TestManager>
    {
        public int SetupCount;

        protected override void OnInstance()
        {
            SetupCount++;
            Assert.Same(this, Instance);
        }
    }

    sealed class TestHost : SingletonMono<TestHost>
    {
        public TestHost() => m_DontDestroy = false;
    }

    [Fact]
    public void A_manager_is_set_up_once_until_it_is_forgotten()
    {
        TestManager first = TestManager.Instance;
        Assert.Same(first, TestManager.Instance);
        Assert.Equal(1, first.SetupCount);

        TestManager.Delete();
        Assert.NotSame(first, TestManager.Instance);
        Assert.Equal(1, TestManager.Instance.SetupCount);
    }

    [Fact]
    public void An_old_component_that_is_destroyed_keeps_the_new_one_registered()
    {
        TestHost oldHost = new SceneObject().Add<TestHost>();
        TestHost newHost = new SceneObject().Add<TestHost>();
        oldHost.Object.Destroy();
        Assert.Same(newHost, TestHost.Instance);

        newHost.Object.Destroy();
        Assert.Null(TestHost.Instance);
    }

    [Fact]
    public void The_frame_caller_outlives_scenes_but_is_not_listed()
    {
        Scenes.AddSource(name => name == "Other" ? () => { } : null);
        int calls = 0;
        void CountCall() => calls++;
        UpdateCaller.AddUpdateCallback(CountCall);
        UpdateCaller.AddUpdateCallback(CountCall);
        Assert.Equal(0, DontDestroyOnLoadManager.Count);

        Scenes.Load("Other");
        Loop.Step(0.1f);
        Assert.Equal(2, calls);

        UpdateCaller.RemoveUpdateCallback(CountCall);
        Loop.Step(0.1f);
        Assert.Equal(3, calls);
    }
}
