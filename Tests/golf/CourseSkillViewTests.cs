using System.Numerics;
using Engine;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

public class CourseSkillViewTests : GolferTest
{
    /// <summary>The camera follows the ball into the sky and down again, and the next shot must be like any other.</summary>
    [Theory]
    [InlineData(COURSE.SKYCASTLE)]
    [InlineData(COURSE.LIONHILL)]
    [InlineData(COURSE.BLUELAGOON)]
    public void A_ball_taken_by_the_course_is_never_lost(COURSE course)
    {
        PlacedShot.AddCourseSkill(course);
        PlaceBall(105f);
        CameraMonitor cameraMonitor = new SceneObject("CameraMonitor").Add<CameraMonitor>();
        Swing();
        WaitForRest();
        Assert.True(CPhysics.Instance.m_fCourseSkillStopTime > CPhysics.Instance.m_fCourseSkillStartTime);
        Assert.Empty(cameraMonitor.Faults);
        Assert.False(CameraDirection.Instance!.IsPlayingCameraDirection);
    }

    /// <summary>Otherwise, it would appear for one frame before the picture changes to the castle or the lion.</summary>
    [Theory]
    [InlineData(COURSE.SKYCASTLE)]
    [InlineData(COURSE.LIONHILL)]
    public void No_caddie_flashes_up_as_the_course_takes_the_ball(COURSE course)
    {
        PlacedShot.AddCourseSkill(course);
        PlaceBall(105f);
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NORMAL_D03;
        Swing();
        Pilot.WaitUntil("a prepared camera shows the strike", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT
            && CameraDirection.Instance!.IsPresetShown);
        while (CameraDirection.Instance!.GetImpactCameraSet() == IMPACTCAMERASET.NORMAL_D03 || !CameraDirection.Instance.IsPresetShown)
        {
            Pilot.Step();
            Assert.Equal(0, MainCamera.CullingMask & Layers.Mask("Pet"));
        }
        WaitForRest();
    }

    /// <summary>The camera that waits for the landing must move if the edge of a cliff hides the ball.</summary>
    [Fact]
    public void A_ball_from_the_castle_comes_to_rest_in_view_behind_an_edge()
    {
        PlacedShot.AddCourseSkill(COURSE.SKYCASTLE);
        PlaceBall(105f);
        Swing();
        CPhysics ball = CPhysics.Instance;
        Pilot.WaitUntil("the ball falls", () => ball.m_fCourseSkillStopTime > 0f && ball.GetCurTime() > ball.m_fCourseSkillStopTime - 3f,
            40f);
        Vector3 restPosition = ball.BallStoppedPosition;
        AddWallsAround(restPosition, 0.7f);
        Pilot.WaitUntil("the ball rests", () => ball.m_bReplayEnd, 30f);
        Pilot.WaitSeconds(0.5f);
        Assert.True(CameraAnchor.IsFreeOfObjectsAndHills(MainCamera.Transform.Position, restPosition + Vector3.UnitY * CConst.BALL_RADIUS));
    }

    /// <summary>
    /// Otherwise, the camera would look for a place far behind that shows the first bounce, and end so high up that the ball is only a dot.
    /// </summary>
    [Fact]
    public void A_ball_that_bounces_before_the_castle_takes_it_comes_to_rest_in_view_up_close()
    {
        PlacedShot.AddCourseSkill(COURSE.SKYCASTLE);
        PlaceBall(85f);
        Golfer.Cinema.CinemaShot(new CinemaShot { ShotSpeed = 0.014f, YAngle = 25f, GameShot = true });
        CPhysics ball = CPhysics.Instance;
        Pilot.WaitUntil("the castle has the ball",
            () => ball.m_fCourseSkillStartTime > 0f && ball.GetCurTime() > ball.m_fCourseSkillStartTime + 1f, 20f);
        Assert.True(ball.GetFirstTerrainBoundTime() < ball.m_fCourseSkillStartTime);
        AddWallsAround(ball.GetFirstTerrainBoundPos(), 3f);
        Pilot.WaitUntil("the ball rests", () => ball.m_bReplayEnd, 30f);
        Assert.InRange(Vector3.Distance(MainCamera.Transform.Position, Golfer.GetBallPos()), 0f, 16f);
    }

    /// <summary>
    /// Otherwise, the camera would look at the ground, as after any bounce, and the ball would be out of sight for some seconds.
    /// </summary>
    [Fact]
    public void A_ball_drawn_up_after_a_bounce_stays_in_view()
    {
        PlacedShot.AddCourseSkill(COURSE.BLUELAGOON);
        PlaceBall(85f);
        Golfer.Cinema.CinemaShot(new CinemaShot { ShotSpeed = 0.014f, YAngle = 25f, GameShot = true });
        CPhysics ball = CPhysics.Instance;
        Pilot.WaitUntil("the whirl has the ball", () => ball.m_fCourseSkillStartTime > 0f
            && ball.GetCurTime() > ball.m_fCourseSkillStartTime,
            20f);
        while (ball.GetCurTime() < ball.m_fCourseSkillStartTime + 5f)
        {
            Assert.InRange(Q4.CameraManager.Instance.MainCamera!.WorldToViewport(Golfer.GetBallPos()).Y, 0f, 1f);
            Pilot.Step();
        }
    }

    /// <summary>
    /// The horn's bell is tilted. If its higher edge is on the side of the green, the ball would fly on behind it, unseen.
    /// </summary>
    [Fact]
    public void A_ball_blown_out_of_a_horn_is_seen_over_its_rim()
    {
        PlacedShot.AddCourseSkill(COURSE.LIONHILL);
        PlaceBall(105f);
        Vector3 hornMouth = CTerrain.Instance.GetCourseSkillPos() + Vector3.UnitY * 5f;
        Vector3 GetPoint(float x, float y) => hornMouth + new Vector3(x, y, 6f);
        (Vector3 left, Vector3 right, Vector3 topLeft, Vector3 topRight) = (GetPoint(-14f, -4f), GetPoint(14f, -4f), GetPoint(-14f, 0.8f),
            GetPoint(14f, 0.8f));
        AddObstacle("rim", "Object", left, topLeft, topRight, left, topRight, right, left, topRight, topLeft, left, right, topRight);
        CameraMonitor cameraMonitor = new SceneObject("CameraMonitor").Add<CameraMonitor>();
        Swing();
        WaitForRest();
        Assert.Equal(0, CPhysics.Instance.m_nBallObjectBoundCount);
        Assert.Empty(cameraMonitor.Faults);
    }

    /// <summary>Builds four walls around a place, a metre away and solid from both sides.</summary>
    static void AddWallsAround(Vector3 point, float height)
    {
        foreach (Vector3 side in new[] { Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitZ })
        {
            Vector3 along = Vector3.Cross(side, Vector3.UnitY), foot = point
                + side - Vector3.UnitY * 0.5f, top = point + side + Vector3.UnitY * height;
            Vector3[] triangles = [foot - along, top - along, top + along, foot - along, top + along, foot + along];
            AddObstacle("wall", "Object", [.. triangles, .. Enumerable.Reverse(triangles)]);
        }
    }
}
