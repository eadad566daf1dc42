using Engine;

namespace Plumefrolic.Tests;

public sealed class MessageQueueTests : WorldTest
{
    sealed class RuleListener(List<string> events)
    {
        public void INIT_HOLE() => events.Add("INIT_HOLE");

        void Hit(MessageParam[] parameters) =>
            events.Add($"Hit {string.Join(' ', parameters.Select(p => p.m_ParamObject ?? p.m_ParamText))}");

        void Fail() => throw new InvalidOperationException("Broken.");
    }

    sealed class CatchAllListener(List<string> events)
    {
        void OnEvent(string name, MessageParam[] parameters) => events.Add($"{name} with {parameters.Length}");
    }

    readonly List<string> events = [];

    [Fact]
    public void Events_reach_the_method_of_their_name_or_the_catch_all()
    {
        var rule = new RuleListener(events);
        MessageQueue.RegisterHandler("GameRule", rule);
        MessageQueue.RegisterHandler("GameRule", new CatchAllListener(events));

        MessageQueue.SendEvent("GameRule/INIT_HOLE/ignored");
        MessageQueue.SendEvent("GameRule/Hit", [new MessageParam(7), new MessageParam { m_ParamText = "x" }]);
        MessageQueue.SendEvent("Nobody/Hit");
        MessageQueue.UnRegisterHandler("GameRule", rule);
        MessageQueue.SendEvent("GameRule/INIT_HOLE");

        Assert.Equal(["INIT_HOLE", "INIT_HOLE with 0", "Hit 7 x", "Hit with 2", "INIT_HOLE with 0"], events);
    }

    [Fact]
    public void A_listener_that_fails_keeps_no_event_from_the_others()
    {
        Log.Strict = false;
        MessageQueue.RegisterHandler("GameRule", new RuleListener(events));
        MessageQueue.RegisterHandler("GameRule", new CatchAllListener(events));
        MessageQueue.SendEvent("GameRule/Fail");
        Assert.Equal(["Fail with 0"], events);
    }

    [Fact]
    public void A_delayed_event_arrives_after_its_game_time()
    {
        var maker = new SceneObject().Add<MessageMaker>();
        maker.m_Message = [new Message { m_Message = "GameRule/now" }, new Message { m_Message = "GameRule/later", m_Delay = 0.5f }];
        MessageQueue.RegisterHandler("GameRule", new CatchAllListener(events));
        maker.FireEventIndex("1, 0,9,x");
        Assert.Equal(["now with 0"], events);
        Loop.Step(0.3f);
        Assert.Single(events);
        Loop.Step(0.3f);
        Assert.Equal("later with 0", events[1]);
    }

    [Fact]
    public void The_end_of_an_animation_is_reported_once()
    {
        MessageQueue.RegisterHandler("GameRule", new RuleListener(events));
        ComponentTypes.AddAssembly(typeof(MessageMaker).Assembly);
        var faults = new List<TemplateFault>();
        SceneObject box = Template.Read("box.xml", """
            <node size="10 10">
              <ClipPlayer PlayAutomatically="true">
                <Clips><Clip Name="FADE"><Tracks><ClipTrack Alpha="0 0, 0.5 1 Linear" /></Tracks></Clip></Clips>
              </ClipPlayer>
              <MessageMakerAnimation m_AutoDisable="true">
                <m_MessageAnimationEnd><Message m_Message="GameRule/INIT_HOLE" /></m_MessageAnimationEnd>
              </MessageMakerAnimation>
            </node>
            """, faults).Create();
        Assert.Empty(faults);

        for (int i = 0; i < 3; i++) Loop.Step(0.125f);
        Assert.Empty(events);
        for (int i = 0; i < 5; i++) Loop.Step(0.125f);
        Assert.Equal(["INIT_HOLE"], events);
        Assert.False(box.Active);
    }
}
