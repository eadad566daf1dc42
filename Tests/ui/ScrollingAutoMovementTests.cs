using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

/// <summary>A map 2,000 wide behind a window of 400.</summary>
public sealed class ScrollingAutoMovementTests : WidgetTest
{
    ScrollingAutoMovement Open() => Make("""
        <node rect="100 100 400 200"><ScrollView Content="#map" Horizontal="true" Vertical="false" /><ScrollingAutoMovement /><node id="map" rect="0 0 2000 200" /></node>
        """).Get<ScrollingAutoMovement>()!;

    [Theory]
    [InlineData(1000f, 800f)]
    [InlineData(100f, 0f)]
    [InlineData(1990f, 1600f)]
    public void The_target_comes_to_the_middle_as_far_as_the_content_reaches(float target, float offset)
    {
        ScrollingAutoMovement mover = Open();
        (bool Left, bool Right) beyond = default;
        mover.OnOutOfRectangle = (left, right) => beyond = (left, right);
        mover.TargetPosition = new Vector2(target, 100f);
        Run(0.1f);
        Assert.Equal((false, target > 400f), beyond);

        mover.StartScrollAutoMovementPosition(0.5f);
        Run(1f);
        Assert.Equal(offset, mover.Object.Get<ScrollView>()!.Offset.X, 1f);
        Assert.Equal((false, false), beyond);
    }

    [Fact]
    public void The_wheel_leads_away_from_the_target_at_once()
    {
        ScrollingAutoMovement mover = Open();
        mover.TargetPosition = new Vector2(1000f, 100f);
        Tap(300, 200);
        mover.StartScrollAutoMovementPosition(1f);
        Run(0.5f);
        float reached = mover.Object.Get<ScrollView>()!.Offset.X;
        Wheel = 1f;
        Run(1f);
        Assert.InRange(mover.Object.Get<ScrollView>()!.Offset.X, 1f, reached);
    }
}
