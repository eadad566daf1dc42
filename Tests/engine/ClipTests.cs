using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class ClipTests : UITest
{
    const string BoxXml = """
        <node name="Box" size="100 100">
          <ClipPlayer Clips="FADE" />
          <node name="Dot" size="10 10"><Leaf /></node>
        </node>
        """;

    const string Parts = """
        <parts>
          <Clip Name="FADE">
            <Tracks><ClipTrack Alpha="0 0, 1 1 Linear" /><ClipTrack Node="Dot" ShiftX="0 0, 0.5 20 Linear" Active="0 0, 0.25 1 Step" /></Tracks>
          </Clip>
        </parts>
        """;

    readonly SceneObject box;
    readonly ClipPlayer player;

    public ClipTests()
    {
        Template.Parts = new PartLibrary();
        var faults = new List<TemplateFault>();
        Template.Parts.Add("parts.xml", Parts, faults);
        box = Template.Read("box.xml", BoxXml, faults).Create(Canvas.Transform);
        Assert.Empty(faults);
        player = box.Get<ClipPlayer>()!;
    }

    void Run(float seconds)
    {
        for (int i = 0; i < (int)MathF.Round(seconds * 8); i++) Loop.Step(0.125f);
    }

    [Fact]
    public void A_clip_moves_its_objects_and_ends()
    {
        Vector2 point = box.FindChild("Dot")!.Rect.AnchoredPosition;
        player.Play("FADE");
        Assert.False(box.FindChild("Dot")!.Active);
        Run(0.25f);
        Assert.True(box.FindChild("Dot")!.Active);
        Assert.Equal(0.25f, box.Get<UIGroup>()!.Alpha, 0.001f);
        Assert.Equal(10f, box.FindChild("Dot")!.Rect.Shift.X, 0.001f);
        Assert.Equal(point, box.FindChild("Dot")!.Rect.AnchoredPosition);
        Run(1f);
        Assert.False(player.Playing);
        Assert.Equal(1f, box.Get<UIGroup>()!.Alpha);
    }

    [Fact]
    public void A_mark_that_stops_a_clip_keeps_the_next_one_for_later()
    {
        ClipState state = player["FADE"]!;
        int reachedCount = 0;
        void AddMark(float time, Action listener)
        {
            var mark = new ClipMark { Time = time };
            mark.Reached.Add(listener);
            state.Clip.Marks.Add(mark);
        }

        AddMark(0.4f, () => state.Speed = 0f);
        AddMark(0.42f, () => reachedCount++);
        player.Play("FADE");
        Run(1f);
        Assert.Equal((0.4f, 0), (state.Time, reachedCount));
        state.Speed = 1f;
        Run(0.125f);
        Assert.Equal(1, reachedCount);
    }

    [Fact]
    public void A_clip_can_run_backwards_and_in_a_loop()
    {
        ClipState state = player["FADE"]!;
        (state.Speed, state.Time) = (-2f, state.Length);
        player.Play(state);
        Run(0.25f);
        Assert.Equal(0.5f, box.Get<UIGroup>()!.Alpha, 0.001f);
        Run(0.5f);
        Assert.False(player.Playing);

        (state.Speed, state.Wrap) = (1f, WrapMode.Loop);
        player.Play("FADE");
        Run(2.75f);
        Assert.True(player.Playing);
        Assert.Equal(0.75f, box.Get<UIGroup>()!.Alpha, 0.001f);
        Assert.Null(player.Play("NONE"));
    }

    /// <summary>Rows of a list are hidden and shown again whenever the list is filled.</summary>
    [Theory]
    [InlineData(1f, 1f)]
    [InlineData(-1f, 0f)]
    public void Objects_hidden_in_mid_clip_reappear_in_its_final_state(float speed, float alpha)
    {
        ClipState state = player["FADE"]!;
        (state.Speed, state.Time) = (speed, 0.5f);
        player.Play(state);
        Run(0.25f);
        (box.Active, box.Active) = (false, true);
        Run(0.25f);
        Assert.Equal((false, alpha), (player.Playing, box.Get<UIGroup>()!.Alpha));
    }

    /// <summary>A figure that stops walking in the middle of a step must stand on the ground.</summary>
    [Theory]
    [InlineData(WrapMode.Loop, 0f)]
    [InlineData(WrapMode.Once, 0.25f)]
    public void A_loop_comes_to_rest_when_it_is_stopped(WrapMode wrap, float alpha)
    {
        player["FADE"]!.Wrap = wrap;
        player.Play("FADE");
        Run(0.25f);
        player.Stop();
        Run(0.25f);
        Assert.Equal((false, alpha), (player.Playing, box.Get<UIGroup>()!.Alpha));
    }

    [Fact]
    public void A_clip_that_has_run_for_days_keeps_its_pace()
    {
        ClipState state = player["FADE"]!;
        state.Wrap = WrapMode.Loop;
        player.Play(state);
        state.Time = 864_000f;
        Run(0.25f);
        Assert.Equal(0.25f, box.Get<UIGroup>()!.Alpha, 0.001f);
    }
}
