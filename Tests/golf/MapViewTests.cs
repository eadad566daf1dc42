using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class MapViewTests : GolferTest
{
    /// <summary>Whoever leaves the map in the middle of a drag finds it as it should be: another club shows what that one reaches.</summary>
    [Fact]
    public void ADragThatWasCutOffDoesntHoldTheMap()
    {
        CameraManager eyes = CameraManager.Instance;
        eyes.ChangeState("QuarterViewCamera");
        Pilot.Step();
        UIManager.Instance!.TouchOnDragCallback!(new Vector2(0f, 3f));
        eyes.ChangeState("FixedCamera");
        eyes.ChangeState("QuarterViewCamera");
        Pilot.Seconds(2f);
        Golfer.SetClub(eCLUB_TYPE.CT_SW);
        Pilot.Seconds(3f);
        float shown = Vector3.Distance(eyes.m_sCurPos, Target.PinPosition);
        eyes.ChangeState("FixedCamera");
        eyes.ChangeState("QuarterViewCamera");
        Pilot.Seconds(3f);
        Assert.InRange(shown / Vector3.Distance(eyes.m_sCurPos, Target.PinPosition), 0.8f, 1.2f);
    }
}
