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

    /// <summary>Out of nothing, for one picture before that changes to the castle or the lion.</summary>
    [Theory]
    [InlineData(COURSE.SKYCASTLE)]
    [InlineData(COURSE.LIONHILL)]
    public void NoCaddieFlashesUpAsTheCourseTakesTheBall(COURSE course)
    {
        PlacedShot.LendSkill(course);
        LayBall(105f);
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NORMAL_D03;
        Swing();
        Pilot.Until("a prepared camera shows the strike", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT
            && CameraDirection.Instance!.IsPresetShown);
        while (CameraDirection.Instance!.GetImpactCameraSet() == IMPACTCAMERASET.NORMAL_D03 || !CameraDirection.Instance.IsPresetShown)
        {
            Pilot.Step();
            Assert.Equal(0, Eye.CullingMask & Layers.Mask("Pet"));
        }
        WaitForRest();
    }

    /// <summary>
    /// The eye that waits for its landing stayed where it was, even if the edge of a cliff hid the ball until the next stroke.
    /// </summary>
    [Fact]
    public void ABallFromTheCastleIsSeenToRestBehindAnEdge()
    {
        PlacedShot.LendSkill(COURSE.SKYCASTLE);
        LayBall(105f);
        Swing();
        CPhysics ball = CPhysics.Instance;
        Pilot.Until("the ball falls", () => ball.m_fCourseSkillStopTime > 0f && ball.GetCurTime() > ball.m_fCourseSkillStopTime - 3f, 40f);
        Vector3 end = ball.BallStoppedPosition;
        StandRound(end, 0.7f);
        Pilot.Until("the ball rests", () => ball.m_bReplayEnd, 30f);
        Pilot.Seconds(0.5f);
        Assert.True(CameraStand.IsOpen(Eye.Transform.Position, end + Vector3.UnitY * CConst.BALL_RADIUS));
    }

    /// <summary>
    /// The eye looked for a place from which its first bounce is seen, far behind, and ended so high that the ball lay there as a dot.
    /// </summary>
    [Fact]
    public void ABallThatBouncesBeforeTheCastleTakesItIsSeenToRestFromNearBy()
    {
        PlacedShot.LendSkill(COURSE.SKYCASTLE);
        LayBall(85f);
        Golfer.Cinema.CinemaShot(new CinemaShot { ShotSpeed = 0.014f, YAngle = 25f, GameShot = true });
        CPhysics ball = CPhysics.Instance;
        Pilot.Until("the castle has the ball",
            () => ball.m_fCourseSkillStartTime > 0f && ball.GetCurTime() > ball.m_fCourseSkillStartTime + 1f, 20f);
        Assert.True(ball.GetFirstTerrainBoundTime() < ball.m_fCourseSkillStartTime);
        StandRound(ball.GetFirstTerrainBoundPos(), 3f);
        Pilot.Until("the ball rests", () => ball.m_bReplayEnd, 30f);
        Assert.InRange(Vector3.Distance(Eye.Transform.Position, Golfer.GetBallPos()), 0f, 16f);
    }

    /// <summary>The eye looked at the ground, as after any bounce, and the ball was out of sight for some seconds.</summary>
    [Fact]
    public void ABallThatIsDrawnUpAfterABounceStaysInThePicture()
    {
        PlacedShot.LendSkill(COURSE.BLUELAGOON);
        LayBall(85f);
        Golfer.Cinema.CinemaShot(new CinemaShot { ShotSpeed = 0.014f, YAngle = 25f, GameShot = true });
        CPhysics ball = CPhysics.Instance;
        Pilot.Until("the whirl has the ball", () => ball.m_fCourseSkillStartTime > 0f && ball.GetCurTime() > ball.m_fCourseSkillStartTime,
            20f);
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

    /// <summary>Four walls, solid from both sides, a metre round a place.</summary>
    static void StandRound(Vector3 place, float height)
    {
        foreach (Vector3 side in new[] { Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitZ })
        {
            Vector3 along = Vector3.Cross(side, Vector3.UnitY), foot = place
                + side - Vector3.UnitY * 0.5f, top = place + side + Vector3.UnitY * height;
            Vector3[] face = [foot - along, top - along, top + along, foot - along, top + along, foot + along];
            Stand("wall", "Object", [.. face, .. Enumerable.Reverse(face)]);
        }
    }
}
