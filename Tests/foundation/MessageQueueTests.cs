using Engine;

namespace Plumefrolic.Tests;

public sealed class MessageQueueTests : WorldTest
{
    sealed class Rule(List<string> told)
    {
        public void INIT_HOLE() => told.Add("INIT_HOLE");

        void Hit(MessageParam[] parameters) =>
            told.Add($"Hit {string.Join(' ', parameters.Select(p => p.m_ParamObject ?? p.m_ParamText))}");

        void Fail() => throw new InvalidOperationException("Broken.");
    }

    sealed class Everything(List<string> told)
    {
        void OnEvent(string name, MessageParam[] parameters) => told.Add($"{name} with {parameters.Length}");
    }

    readonly List<string> told = [];

    [Fact]
    public void Events_reach_the_method_of_their_name_or_the_catch_all()
    {
        var rule = new Rule(told);
        MessageQueue.RegisterHandler("GameRule", rule);
        MessageQueue.RegisterHandler("GameRule", new Everything(told));

        MessageQueue.SendEvent("GameRule/INIT_HOLE/ignored");
        MessageQueue.SendEvent("GameRule/Hit", [new MessageParam(7), new MessageParam { m_ParamText = "x" }]);
        MessageQueue.SendEvent("Nobody/Hit");
        MessageQueue.UnRegisterHandler("GameRule", rule);
        MessageQueue.SendEvent("GameRule/INIT_HOLE");

        Assert.Equal(["INIT_HOLE", "INIT_HOLE with 0", "Hit 7 x", "Hit with 2", "INIT_HOLE with 0"], told);
    }

    [Fact]
    public void A_listener_that_fails_keeps_no_event_from_the_others()
    {
        Log.Strict = false;
        MessageQueue.RegisterHandler("GameRule", new Rule(told));
        MessageQueue.RegisterHandler("GameRule", new Everything(told));
        MessageQueue.SendEvent("GameRule/Fail");
        Assert.Equal(["Fail with 0"], told);
    }

    [Fact]
    public void A_delayed_event_arrives_after_its_game_time()
    {
        var maker = new SceneObject().Add<MessageMaker>();
        maker.m_Message = [new Message { m_Message = "GameRule/now" }, new Message { m_Message = "GameRule/later", m_Delay = 0.5f }];
        MessageQueue.RegisterHandler("GameRule", new Everything(told));
        maker.FireEventIndex("1, 0,9,x");
        Assert.Equal(["now with 0"], told);
        Loop.Step(0.3f);
        Assert.Single(told);
        Loop.Step(0.3f);
        Assert.Equal("later with 0", told[1]);
    }

    [Fact]
    public void The_end_of_an_animation_is_reported_once()
    {
        MessageQueue.RegisterHandler("GameRule", new Rule(told));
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
            """, faults).Make();
        Assert.Empty(faults);

        for (int i = 0; i < 3; i++) Loop.Step(0.125f);
        Assert.Empty(told);
        for (int i = 0; i < 5; i++) Loop.Step(0.125f);
        Assert.Equal(["INIT_HOLE"], told);
        Assert.False(box.Active);
    }
}
