using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

/// <summary>A map with a width of 2,000 in a window of 400.</summary>
public sealed class ScrollingAutoMovementTests : WidgetTest
{
    ScrollingAutoMovement Open() => Make("""
        <node rect="100 100 400 200"><ScrollView Content="#map" Horizontal="true" Vertical="false" /><ScrollingAutoMovement /><node id="map" rect="0 0 2000 200" /></node>
        """).Get<ScrollingAutoMovement>()!;

    [Theory]
    [InlineData(1000f, 800f)]
    [InlineData(100f, 0f)]
    [InlineData(1990f, 1600f)]
    public void The_target_moves_as_close_to_the_middle_as_the_content_allows(float target, float offset)
    {
        ScrollingAutoMovement mover = Open();
        (bool Left, bool Right) isOutside = default;
        mover.OnOutOfRectangle = (left, right) => isOutside = (left, right);
        mover.TargetPosition = new Vector2(target, 100f);
        Run(0.1f);
        Assert.Equal((false, target > 400f), isOutside);

        mover.StartScrollAutoMovementPosition(0.5f);
        Run(1f);
        Assert.Equal(offset, mover.Object.Get<ScrollView>()!.Offset.X, 1f);
        Assert.Equal((false, false), isOutside);
    }

    [Fact]
    public void The_wheel_leaves_the_target_immediately()
    {
        ScrollingAutoMovement mover = Open();
        mover.TargetPosition = new Vector2(1000f, 100f);
        Tap(300, 200);
        mover.StartScrollAutoMovementPosition(1f);
        Run(0.5f);
        float offsetBefore = mover.Object.Get<ScrollView>()!.Offset.X;
        WheelSteps = 1f;
        Run(1f);
        Assert.InRange(mover.Object.Get<ScrollView>()!.Offset.X, 1f, offsetBefore);
    }
}
