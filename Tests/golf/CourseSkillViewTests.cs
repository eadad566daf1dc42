using System.Numerics;
using Engine;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

public class CourseSkillViewTests : GolferTest
{
    /// <summary>The ball is followed into the sky and down again, and the next shot is a shot like any other.</summary>
    [Theory]
    [InlineData(COURSE.SKYCASTLE)]
    [InlineData(COURSE.LIONHILL)]
    [InlineData(COURSE.BLUELAGOON)]
    public void ABallThatTheCourseTakesIsNeverLost(COURSE course)
    {
        PlacedShot.LendSkill(course);
        LayBall(105f);
        EyeWitness witness = new SceneObject("EyeWitness").Add<EyeWitness>();
        Swing();
        WaitForRest();
        Assert.True(CPhysics.Instance.m_fCourseSkillStopTime > CPhysics.Instance.m_fCourseSkillStartTime);
        Assert.Empty(witness.Faults);
        Assert.False(CameraDirection.Instance!.IsPlayingCameraDirection);
    }

    /// <summary>Its bell leans. Where its higher edge lay towards the green, the ball flew on behind that, unseen.</summary>
    [Fact]
    public void ABallThatAHornBlowsOutIsSeenOverItsRim()
    {
        PlacedShot.LendSkill(COURSE.LIONHILL);
        LayBall(105f);
        Vector3 mouth = CTerrain.Instance.GetCourseSkillPos() + Vector3.UnitY * 5f;
        Vector3 At(float x, float y) => mouth + new Vector3(x, y, 6f);
        (Vector3 left, Vector3 right, Vector3 topLeft, Vector3 topRight) = (At(-14f, -4f), At(14f, -4f), At(-14f, 0.8f), At(14f, 0.8f));
        Stand("rim", "Object", left, topLeft, topRight, left, topRight, right, left, topRight, topLeft, left, right, topRight);
        EyeWitness witness = new SceneObject("EyeWitness").Add<EyeWitness>();
        Swing();
        WaitForRest();
        Assert.Equal(0, CPhysics.Instance.m_nBallObjectBoundCount);
        Assert.Empty(witness.Faults);
    }
}
