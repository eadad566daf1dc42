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

    /// <summary>The eye looked at the ground, as after any bounce, and the ball was out of sight for some seconds.</summary>
    [Fact]
    public void ABallThatIsDrawnUpAfterABounceStaysInThePicture()
    {
        PlacedShot.LendSkill(COURSE.BLUELAGOON);
        LayBall(85f);
        Golfer.CinemaShot(new CinemaShot { ShotSpeed = 0.014f, YAngle = 25f, GameShot = true });
        CPhysics ball = CPhysics.Instance;
        Pilot.Until("the whirl has the ball", () => ball.m_fCourseSkillStartTime > 0f && ball.GetCurTime() > ball.m_fCourseSkillStartTime, 20f);
        while (ball.GetCurTime() < ball.m_fCourseSkillStartTime + 5f)
        {
            Assert.InRange(Q4.CameraManager.Instance.MainCamera!.ViewportPoint(Golfer.GetBallPos()).Y, 0f, 1f);
            Pilot.Step();
        }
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
