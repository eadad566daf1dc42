using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class StoredCourseTests
{
    [Fact]
    public void The_files_have_the_form_that_was_agreed_on()
    {
        Assert.Equal("6B3194A1" + new string('0', 40), Convert.ToHexString(DataSerializer.Serialize(new CourseCollisionData())));
        byte[] camera = DataSerializer.Serialize(new CameraData());
        Assert.Equal((97, "5A310595"), (camera.Length, Convert.ToHexString(camera.AsSpan(0, 4))));
    }

    /// <summary>Tees, cups and lines are where the hole's own scene has them, and go with the course.</summary>
    [Fact]
    public void A_hole_stands_without_its_scene()
    {
        using var pilot = new GamePilot(new PilotOptions(), static _ => { });
        CourseCollisionDataManager stored = CourseCollisionDataManager.Instance;
        var hole = new Hole { mSceneName = "C01H03", mTee = 2 };
        var course = new CourseCollision(hole, stored.GetCourseData("C01H03")!, HoleNum: 4);
        course.CreateCourse();
        (Vector3 tee, Vector3 cup) = (course.GetTeePos(), course.GetHolePos());
        Assert.Equal(eTERRAIN_TYPE.GREEN, CTerrain.Instance.GetTerrainType(cup));
        Assert.Equal(eTERRAIN_TYPE.TEEINGGROUND, CTerrain.Instance.GetTerrainType(tee));
        Transform line = course.GetSimulationLineRoot(0)!;
        Assert.InRange(CUtil.GetDistXZ(line.Child(line.ChildCount - 1).Position, cup), 0f, 20f);
        Assert.Null(course.GetSimulationLineRoot(-1));

        Camera eye = new SceneObject("SnapCamera").Add<Camera>();
        stored.LoadCameraData("C01H03")!.SetCamera(eye);
        Assert.True(eye.ViewportPoint(tee).Y < eye.ViewportPoint(cup).Y);

        course.ClearCourse();
        Assert.False(CTerrain.Instance.IsTerrainExist(cup));
        Assert.Null(stored.GetCourseData("C99H01"));
    }

    /// <summary>A ball that the grass holds there could only be struck into the water, again and again.</summary>
    [Fact]
    public void The_face_of_a_cliff_above_the_sea_is_out_of_bounds()
    {
        using var pilot = new GamePilot(new PilotOptions(), static _ => { });
        var hole = new Hole { mSceneName = "C01H09", mTee = 1 };
        var course = new CourseCollision(hole, CourseCollisionDataManager.Instance.GetCourseData("C01H09")!, HoleNum: 9);
        course.CreateCourse();
        eTERRAIN_TYPE[] toTheSea =
            [.. Enumerable.Range(0, 45).Select(static x => CTerrain.Instance.GetTerrainType(new Vector3(x, 40f, 0f))).Distinct()];
        Assert.Equal([eTERRAIN_TYPE.TEEINGGROUND, eTERRAIN_TYPE.HEAVYROUGH, eTERRAIN_TYPE.HEAVYROUGH_OB, eTERRAIN_TYPE.WATERHAZARD],
            toTheSea);
        course.ClearCourse();
    }
}
