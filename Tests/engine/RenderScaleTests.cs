using Engine;

namespace Plumefrolic.Tests;

public sealed class RenderScaleTests
{
    [Fact]
    public void The_picture_shrinks_quickly_and_grows_slowly()
    {
        var scale = new RenderScale();
        float initialScale = scale.Current;
        ReportFrames(scale, 0.035f, seconds: 10f);
        Assert.Equal(initialScale, scale.Current);
        scale.AddFrameTime(2f);
        Assert.Equal(initialScale, scale.Current);

        ReportFrames(scale, 0.06f, seconds: 1.5f);
        float smallScale = scale.Current;
        Assert.True(smallScale < initialScale);

        ReportFrames(scale, 0.012f, seconds: 2f);
        Assert.Equal(smallScale, scale.Current);
        ReportFrames(scale, 0.021f, seconds: 20f);
        Assert.Equal(1f, scale.Current);
    }

    [Fact]
    public void Only_a_consistently_smooth_machine_draws_more_than_the_screen_shows()
    {
        var scale = new RenderScale();
        ReportFrames(scale, 0.012f, seconds: 20f);
        Assert.Equal(2f, scale.Current);
        ReportFrames(scale, 0.1f, seconds: 0.1f);
        ReportFrames(scale, 0.012f, seconds: 1f);
        Assert.Equal(2f, scale.Current);

        ReportFrames(scale, 0.025f, seconds: 3f);
        Assert.Equal(1f, scale.Current);
        ReportFrames(scale, 0.012f, seconds: 20f);
        Assert.Equal(1f, scale.Current);

    }

    /// <summary>This includes slow machines: their players can choose a smaller picture.</summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(0.75f)]
    [InlineData(0.5f)]
    public void A_player_gets_the_picture_size_he_chose(float chosen)
    {
        var scale = new RenderScale { ChosenScale = chosen };
        ReportFrames(scale, 0.09f, seconds: 10f);
        Assert.Equal(chosen, scale.Current);
        if (chosen < 1f) ReportFrames(scale, 0.012f, seconds: 20f);
        Assert.Equal(chosen, scale.Current);
    }

    /// <summary>Otherwise, the game would nearly stand still for seconds when the player tries the finest picture.</summary>
    [Fact]
    public void Fast_frames_at_a_chosen_small_size_do_not_enlarge_the_picture()
    {
        var scale = new RenderScale { ChosenScale = 0.5f };
        ReportFrames(scale, 0.012f, seconds: 30f);
        scale.ChosenScale = null;
        Assert.InRange(scale.Current, 0.5f, 1f);
    }

    static void ReportFrames(RenderScale scale, float frameTime, float seconds)
    {
        for (float time = 0f; time < seconds; time += frameTime) scale.AddFrameTime(frameTime);
    }
}
