using System.Numerics;
using Engine;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

public sealed class HoleSceneTests
{
    /// <summary>Every ray down finds ground, at the height and of the kind that the hole's file says.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    [InlineData(17)]
    public void The_ball_finds_the_ground_that_the_author_drew(int hole)
    {
        var ground = new HoleGround(HoleFile.Parse(File.ReadAllText(Path.Combine(ContentFolders.Sources(), $"courses/c01/hole-{hole:00}.json"))));
        var world = new RayWorld();
        foreach (HoleScene.Collider collider in new GroundColliders(ground).Build())
            world.Add(new RayCollider(collider.Name, 0, [.. collider.Triangles.Select(corner => collider.Corners[corner])]));

        var random = new RandomSource((ulong)hole);
        Box box = ground.Bounds.Box;
        var wrong = new List<string>();
        for (int i = 0; i < 4000; i++)
        {
            float x = random.Range((float)box.MinX, (float)box.MaxX), z = random.Range((float)box.MinZ, (float)box.MaxZ);
            Assert.True(world.Cast(new Vector3(x, 500, z), -Vector3.UnitY, 1000, 1, out RayHit hit));
            if (Math.Abs(ground.Bounds.Distance(x, z)) < 0.5 || ground.Bounds.Distance(x, z) > 0) continue;
            string? expected = ground.Water(x, z) < -0.3 ? "coll_WATER" : ground.Green(x, z) < -0.3 ? "coll_GREEN"
                : ground.Fairway(x, z) < -0.5 && ground.Bunker(x, z) > 0.5 && ground.Green(x, z) > 2.2 && ground.Water(x, z) > 0.5 && ground.Path(x, z) > 0.5
                    && ground.Tee(x, z) > 0.5 ? "coll_FAIRWAY" : null;
            float height = (float)ground.Height(x, z);
            bool onDeck = hit.Collider.Name == "coll_ROAD" && ground.Path(x, z) > 0;
            if (onDeck) continue;
            if (expected is not null && expected != hit.Collider.Name) wrong.Add($"{x:0.0}, {z:0.0}: {hit.Collider.Name}, not {expected}");
            if (expected is "coll_GREEN" or "coll_FAIRWAY" && MathF.Abs(hit.Point.Y - height) > 0.08f) wrong.Add($"{x:0.0}, {z:0.0}: {hit.Point.Y:0.00} high, not {height:0.00}");
        }
        Assert.Empty(wrong);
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
