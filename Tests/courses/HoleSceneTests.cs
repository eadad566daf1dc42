using System.Numerics;
using Engine;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

public sealed class HoleSceneTests
{
    /// <summary>Every downward ray must hit ground of the height and kind that the hole's file defines.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    [InlineData(17)]
    public void The_ball_finds_the_ground_that_the_author_drew(int hole)
    {
        HoleGround ground = LarkspurBay.GetGround(hole);
        var world = new RayWorld();
        foreach (HoleScene.Collider collider in new GroundColliders(ground).Build())
            world.Add(new RayCollider(collider.Name, 0, [.. collider.Triangles.Select(corner => collider.Corners[corner])]));

        var random = new RandomSource((ulong)hole);
        Box bounds = ground.Bounds.Box;
        var differences = new List<string>();
        for (int i = 0; i < 4000; i++)
        {
            float x = random.Range((float)bounds.MinX, (float)bounds.MaxX), z = random.Range((float)bounds.MinZ, (float)bounds.MaxZ);
            Assert.True(world.Cast(new Vector3(x, 500, z), -Vector3.UnitY, 1000, 1, out RayHit hit));
            GroundPlace place = ground.At(x, z);
            string? expected = place switch
            {
                { Bounds: > -0.5 } => null,
                { Water: < -0.3 } => hit.Collider.Name == "coll_ROAD" ? null : "coll_WATER", // unless a bridge spans it
                { Green: < -0.3 } => "coll_GREEN",
                { Fairway: < -0.5, Bunker: > 0.5, Green: > 2.2, Water: > 0.5, Path: > 0.5, Tee: > 0.5 } => "coll_FAIRWAY",
                _ => null,
            };
            if (expected is null) continue;
            if (expected != hit.Collider.Name) differences.Add($"{place}: {hit.Collider.Name}, not {expected}");
            if (expected != "coll_WATER" && Math.Abs(hit.Point.Y - place.Height) > 0.08)
                differences.Add($"{place}: {hit.Point.Y:0.00}, not {place.Height:0.00}");
        }
        Assert.Empty(differences);
    }

    /// <summary>
    /// The fairways of these holes have gaps. A box on a piece before or behind the end of a drive would be out of the way.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    public void Each_skill_box_line_passes_the_end_of_a_drive(int hole)
    {
        const float DriveLength = 200f;
        HoleScene.Marker[] markers = [.. new HoleMarkers(LarkspurBay.GetGround(hole)).All()];
        Vector3 tee = markers.Single(static marker => marker.Path == "Teeposition/Original/T1").Position;
        IGrouping<string, float>[] lines =
            [.. markers.Where(static marker => marker.Path.StartsWith("skill_line/", StringComparison.Ordinal))
                .GroupBy(static marker => marker.Path.Split('/')[1], marker => CUtil.GetDistXZ(marker.Position, tee))];
        Assert.NotEmpty(lines);
        Assert.All(lines, static line => Assert.InRange(DriveLength, line.Min(), line.Max()));
    }

    /// <summary>Otherwise, the box could lie in front of the ice, half a drive from the tee.</summary>
    [Fact]
    public void A_drive_reaches_a_skill_box_place_even_where_ice_runs_down_the_fairway()
    {
        const double DriveLength = 210, MaxShortfall = 40, GrassNeeded = 24;
        foreach (string file in Directory.GetFiles(Path.Combine(ContentFolders.Sources(), "courses"), "hole-*.json",
            SearchOption.AllDirectories))
        {
            var ground = new HoleGround(HoleFile.Parse(File.ReadAllText(file)));
            if (ground.Slides.Count == 0) continue;
            Spot tee = ground.File.Tees["T1"];
            foreach (IGrouping<string, HoleScene.Marker> line in new HoleMarkers(ground).All()
                .Where(static marker => marker.Path.StartsWith("skill_line/", StringComparison.Ordinal))
                .GroupBy(static marker => marker.Path.Split('/')[1]))
            {
                Spot[] linePoints = [.. line.Select(static marker => new Spot(marker.Position.X, marker.Position.Z))];
                double farthestBox = 0, grassLength = 0;
                foreach ((Spot from, Spot to) in linePoints.Zip(linePoints.Skip(1)))
                    for (double position = 0, length = from.DistanceTo(to); position < length; position++)
                    {
                        Spot point = from.Toward(to, position / length);
                        grassLength = ground.At(point) is { Fairway: < 0, Slide: > 0, Bunker: > 0 } ? grassLength + 1 : 0;
                        if (grassLength > GrassNeeded && point.DistanceTo(tee) - GrassNeeded / 2 is var boxDistance
                            && boxDistance <= DriveLength)
                            farthestBox = Math.Max(farthestBox, boxDistance);
                    }
                Assert.True(farthestBox > DriveLength - MaxShortfall, $"{file}: the box stands {farthestBox:0} m from the tee");
            }
        }
    }

    [Fact]
    public void A_packed_hole_keeps_every_corner_to_the_last_bit()
    {
        Vector3[] corners = [new(-0f, float.MinValue, 0.1f), new(1e-30f, 3f, -7f), new(float.MaxValue, -2.5f, 1f)];
        var hole = new HoleScene([new HoleScene.Collider("coll_ROAD", "Default", corners, [2, 0, 1, int.MaxValue, int.MinValue, 0])], [])
        {
            Trees = [("Default", new TriangleTreePlan([1, 0], []))],
        };
        string file = Path.GetTempFileName();
        try
        {
            using (FileStream stream = File.Create(file)) hole.Write(stream);
            HoleScene readHole = HoleScene.Read(new AssetFile("hole", file));
            Assert.Equal(corners.Select(static corner => $"{corner:R}"),
                readHole.Colliders[0].Corners.Select(static corner => $"{corner:R}"));
            Assert.Equal(hole.Colliders[0].Triangles, readHole.Colliders[0].Triangles);
            Assert.Equal([1, 0], readHole.Trees.Single().Plan.Order);
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Fact]
    public void A_hole_loads_as_a_scene_with_its_markers()
    {
        using var pilot = new Pilot.GamePilot(new Pilot.PilotOptions(), _ => { });
        pilot.Start("C01H01");

        Assert.Equal("C01H01", Scenes.Active.Name);
        Transform tee = SceneObject.Find("/Teeposition")!.Transform.Find("Original/T1")!;
        Assert.True(RayWorld.Current.Cast(tee.Position + Vector3.UnitY, -Vector3.UnitY, 5, 1, out RayHit hit));
        Assert.Equal("coll_TGREEN", hit.Collider.Name);
        Assert.Equal(6, SceneObject.Find("/Holeposition")!.Transform.Find("Original")!.ChildCount);
        Assert.Empty(pilot.Errors);
    }
}
