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
}
