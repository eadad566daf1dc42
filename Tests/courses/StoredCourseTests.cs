using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class StoredCourseTests
{
    [Fact]
    public void Stored_files_have_the_agreed_format()
    {
        Assert.Equal("6B3194A1" + new string('0', 40), Convert.ToHexString(DataSerializer.Serialize(new CourseCollisionData())));
        byte[] camera = DataSerializer.Serialize(new CameraData());
        Assert.Equal((97, "5A310595"), (camera.Length, Convert.ToHexString(camera.AsSpan(0, 4))));
    }

    /// <summary>Tees, cups and lines are at the same places as in the hole's own scene, and are stored with the course.</summary>
    [Fact]
    public void A_stored_hole_works_without_its_scene()
    {
        using var pilot = new GamePilot(new PilotOptions(), static _ => { });
        CourseCollisionDataManager courseDataManager = CourseCollisionDataManager.Instance;
        var hole = new Hole { mSceneName = "C01H03", mTee = 2 };
        var course = new CourseCollision(hole, courseDataManager.GetCourseData("C01H03")!, HoleNum: 4);
        course.CreateCourse();
        (Vector3 tee, Vector3 cup) = (course.GetTeePos(), course.GetHolePos());
        Assert.Equal(eTERRAIN_TYPE.GREEN, CTerrain.Instance.GetTerrainType(cup));
        Assert.Equal(eTERRAIN_TYPE.TEEINGGROUND, CTerrain.Instance.GetTerrainType(tee));
        Transform line = course.GetSimulationLineRoot(0)!;
        Assert.InRange(CUtil.GetDistXZ(line.Child(line.ChildCount - 1).Position, cup), 0f, 20f);
        Assert.Null(course.GetSimulationLineRoot(-1));

        Camera camera = new SceneObject("SnapCamera").Add<Camera>();
        courseDataManager.LoadCameraData("C01H03")!.SetCamera(camera);
        Assert.True(camera.WorldToViewport(tee).Y < camera.WorldToViewport(cup).Y);

        course.ClearCourse();
        Assert.False(CTerrain.Instance.IsTerrainExist(cup));
        Assert.Null(courseDataManager.GetCourseData("C99H01"));
    }

    /// <summary>From the foot of the cliff, a ball could only be struck against the wall or into the water, again and again.</summary>
    [Theory]
    [InlineData("C01H09", 0f, eTERRAIN_TYPE.TEEINGGROUND, eTERRAIN_TYPE.HEAVYROUGH, eTERRAIN_TYPE.HEAVYROUGH_OB, eTERRAIN_TYPE.WATERHAZARD)]
    [InlineData("C02H05", 173f, eTERRAIN_TYPE.FAIRWAY, eTERRAIN_TYPE.SEMIROUGH, eTERRAIN_TYPE.SEMIROUGH_OB, eTERRAIN_TYPE.HEAVYROUGH_OB,
        eTERRAIN_TYPE.WATERHAZARD)]
    public void A_cliff_above_the_sea_and_its_foot_are_out_of_bounds(string scene, float z, params eTERRAIN_TYPE[] expectedTerrain)
    {
        using var pilot = new GamePilot(new PilotOptions(), static _ => { });
        var hole = new Hole { mSceneName = scene, mTee = 1 };
        var course = new CourseCollision(hole, CourseCollisionDataManager.Instance.GetCourseData(scene)!, HoleNum: 9);
        course.CreateCourse();
        Assert.Equal(expectedTerrain,
            Enumerable.Range(0, 60).Select(x => CTerrain.Instance.GetTerrainType(new Vector3(x, 40f, z))).Distinct());
        course.ClearCourse();
    }
}
