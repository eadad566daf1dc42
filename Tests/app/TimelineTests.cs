/*
 * Plays a three-second film and compares the events it reports with an expected sequence. Marks in
 * the film call the timeline at set times, and the timeline answers through callbacks that are set
 * before playing. The test steers it with jump and resume events.
 */
namespace Plumefrolic.Tests;

public sealed class TimelineTests : WidgetTest
{
    const string FilmXml = """
        <node name="FILM" active="false"><Timeline /><ClipPlayer><Clips><Clip Name="FILM" Duration="3"><Marks>
          <ClipMark Time="0.2" Reached="Timeline.EnableJump(1)" /><ClipMark Time="0.9" Reached="Timeline.DisableJump" />
          <ClipMark Time="1.2" Reached="Timeline.StartLoop" /><ClipMark Time="1.61" Reached="Timeline.EndLoop(HOP)" /><ClipMark Time="1.63" Reached="Timeline.Tell(Open)" />
          <ClipMark Time="2.01" Reached="Timeline.Pause" /><ClipMark Time="2.03" Reached="Timeline.Tell(End)" />
        </Marks></Clip></Clips></ClipPlayer></node>
        """;

    readonly List<string> events = [];

    static TimelineManager Timelines => TimelineManager.Instance;

    [Fact]
    public void A_film_skips_repeats_and_waits_as_the_game_demands()
    {
        Make(FilmXml);
        int loopCount = 0;
        Timelines.OnCallEventFromTimeline = number => events.Add($"{number}");
        Timelines.OnCallCustomEventFromTimeline = events.Add;
        // True on the first two calls and false on the third, so the stretch from 1.2 to 1.61 is
        // played three times.
        Timelines.OnLoopConditionFromTimeline = key => key == "HOP" && ++loopCount < 3;
        Timelines.Play("FILM");
        Timelines.CallEventToTimeline(TimelineEvents.JUMP); // nothing can be skipped yet
        Run(0.25f);
        Timelines.CallEventToTimeline(TimelineEvents.JUMP);
        // Four seconds outlast the film, yet the pause at 2.01 must hold back the End mark at
        // 2.03.
        Run(4f);
        Assert.Equal("102 103 401 401 401 Open 201", string.Join(' ', events));
        Timelines.CallEventToTimeline(TimelineEvents.RESUME);
        Run(0.25f);
        Assert.Equal("301 End", string.Join(' ', events[^2..]));
    }
}
