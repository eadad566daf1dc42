using Engine;

namespace Plumefrolic.Tests;

/// <summary>Twenty prizes with a width of 100 in a window of 400. The fifteenth one is waiting.</summary>
public sealed class TrackTests : WidgetTest
{
    public sealed class Step : InfinityCell<int>
    {
        protected override void Show(int entry) { }
    }

    [Fact]
    public void A_track_glides_to_the_prize_that_waits_and_an_arrow_leads_back_there()
    {
        SceneObject node = Make("""
            <node rect="100 100 400 100"><ScrollView Content="#content" /><InfinityScrollView m_ScrollDirection="Horizontal" /><ScrollingAutoMovement /><UITrack />
              <node id="content" rect="0 0 10 10" pivot="0 1" /><node field="m_CellTemplates" size="100 100" />
              <node field="m_Left" size="50 50" /><node field="m_Right" size="50 50" />
            </node>
            """);
        node.Get<InfinityScrollView>()!.m_CellTemplates[0].Add<Step>();
        UITrack track = node.Get<UITrack>()!;
        ScrollView view = node.Get<ScrollView>()!;
        track.Show([.. Enumerable.Range(1, 20)], static step => step == 15, resetPosition: true);
        Run(0.1f);
        Assert.Equal((false, true), (track.m_Left.Active, track.m_Right.Active));
        Run(1.5f);
        Assert.Equal((1250f, false, false), (view.Offset.X, track.m_Left.Active, track.m_Right.Active));

        view.Offset = default;
        Run(0.1f);
        Assert.True(track.m_Right.Active);
        track.OnClickBack();
        Run(1.5f);
        Assert.Equal(1250f, view.Offset.X);
    }
}
