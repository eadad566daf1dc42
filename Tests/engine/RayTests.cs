using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class RayTests : WorldTest
{
    const int Ground = 1 << 0;
    const int Things = 1 << 3;

    static Vector3[] Field(float x, float size, float height) =>
    [
        new(x, height, 0), new(x, height, size), new(x + size, height, size),
        new(x, height, 0), new(x + size, height, size), new(x + size, height, 0),
    ];

    [Fact]
    public void A_ray_hits_the_nearest_solid_side_on_its_layers()
    {
        var world = new RayWorld();
        world.Add(new RayCollider("fairway", 0, Field(0, 10, 0)));
        world.Add(new RayCollider("green", 0, Field(10, 10, 1)));
        world.Add(new RayCollider("cloud", 3, Field(0, 20, 5)) { Tag = "soft" });
        Vector3 above = new(4, 50, 3);

        Assert.True(world.Cast(above, -Vector3.UnitY, float.PositiveInfinity, Ground, out RayHit hit));
        Assert.Equal(("fairway", 50f), (hit.Collider.Name, hit.Distance));
        AssertNear(Vector3.UnitY, hit.Normal);
        AssertNear(new Vector3(4, 0, 3), hit.Point);

        Assert.True(world.Cast(above with { X = 14 }, -Vector3.UnitY, 100, Ground, out hit));
        Assert.Equal("green", hit.Collider.Name);
        Assert.True(world.Cast(above, -Vector3.UnitY, 100, Ground | Things, out hit));
        Assert.Equal("soft", hit.Collider.Tag);

        Assert.False(world.Cast(above, -Vector3.UnitY, 20, Ground, out _));
        Assert.False(world.Cast(new Vector3(4, -5, 3), Vector3.UnitY, 100, Ground, out _));
        Assert.False(world.Cast(above, Vector3.Zero, 100, Ground, out _));
    }

    [Fact]
    public void The_tree_finds_what_trying_every_triangle_finds()
    {
        var random = new RandomSource(3);
        Vector3 Point(float reach) => new(random.Range(-reach, reach), random.Range(-reach, reach), random.Range(-reach, reach));
        Vector3[] corners =
            [.. Enumerable.Range(0, 3000).SelectMany(_ => Point(50) is var at ? new[] { at, at + Point(8), at + Point(8) } : [])];
        int[] surfaces = [.. Enumerable.Range(0, corners.Length / 3)];
        var whole = new TriangleTree(corners, surfaces);
        TriangleTree[] single = [.. surfaces.Select(i => new TriangleTree(corners.AsSpan(3 * i, 3), [i]))];

        int hits = 0;
        for (int i = 0; i < 300; i++)
        {
            (Vector3 origin, Vector3 direction) = (Point(60), i % 3 == 0 ? -Vector3.UnitY : Vector3.Normalize(Point(1)));
            (int expected, float min) = (-1, 200f);
            foreach (TriangleTree tree in single)
                if (tree.Cast(origin, direction, min, out float distance, out int surface, out _))
                    (expected, min) = (surface, distance);
            bool hit = whole.Cast(origin, direction, 200f, out float found, out int which, out _);
            Assert.Equal((expected >= 0, expected, min), (hit, which, found));
            hits += hit ? 1 : 0;
        }
        Assert.InRange(hits, 60, 299);
    }

    [Fact]
    public void A_tree_follows_its_plan_or_is_rebuilt_if_that_is_damaged()
    {
        Vector3[] corners = [.. Enumerable.Range(0, 200).SelectMany(static x => Field(x, 1, x % 7))];
        TriangleTreePlan plan = TriangleTreePlan.Of(corners);
        TriangleTreePlan[] plans =
        [
            plan, new TriangleTreePlan([], []), plan with { Order = [.. plan.Order[1..], 5000] }, plan with { Forks = plan.Forks[1..] },
            plan with { Forks = [.. plan.Forks, 1] }, plan with { Forks = [-1, .. plan.Forks[1..]] },
            plan with { Forks = [.. Enumerable.Repeat(1, corners.Length / 3 - TriangleTreePlan.LeafSize)] }, // deeper than a search may go
        ];
        foreach (TriangleTreePlan known in plans)
        {
            var world = new RayWorld();
            world.Add(new RayCollider("steps", 0, corners));
            world.SetTreePlan(0, known);
            world.Grow();
            for (int x = 0; x < 200; x++)
            {
                Assert.True(world.Cast(new Vector3(x + 0.6f, 50f, 0.3f), new Vector3(0f, -1f, 0.001f), 100f, Ground, out RayHit hit));
                Assert.Equal(x % 7, hit.Point.Y, 0.001f);
            }
        }
    }

    [Fact]
    public void No_ray_slips_between_adjacent_triangles()
    {
        const int Size = 40;
        var random = new RandomSource(5);
        var field = new Vector3[Size, Size];
        for (int x = 0; x < Size; x++)
            for (int z = 0; z < Size; z++)
                field[x, z] = new Vector3(400f + x + random.Range(-0.4f, 0.4f), random.Range(0f, 1f), 300f + z + random.Range(-0.4f, 0.4f));
        var corners = new List<Vector3>();
        for (int x = 0; x + 1 < Size; x++)
            for (int z = 0; z + 1 < Size; z++)
                corners.AddRange([field[x, z], field[x, z + 1], field[x + 1, z + 1], field[x, z], field[x + 1, z + 1], field[x + 1, z]]);
        var tree = new TriangleTree([.. corners], new int[corners.Count / 3]);

        int lost = 0;
        Vector3 slanted = Vector3.Normalize(new Vector3(0.3f, -1f, 0.2f));
        for (int i = 0; i < 20000; i++)
        {
            (int x, int z) = (random.Range(2, Size - 3), random.Range(2, Size - 3));
            Vector3 seam = Vector3.Lerp(field[x, z], field[x + i % 2, z + 1], random.Range(0f, 1f));
            foreach (Vector3 direction in (Vector3[])[-Vector3.UnitY, slanted])
                if (!tree.Cast(seam - direction * 30f, direction, 100f, out _, out _, out _)) lost++;
        }
        Assert.Equal(0, lost);
    }

    [Fact]
    public void A_moving_collider_is_hit_at_its_current_place()
    {
        RayWorld.Current = new RayWorld();
        var balloon = new SceneObject("balloon") { Active = false, Layer = 3 };
        MeshCollider collider = balloon.Add<MeshCollider>();
        (collider.Corners, collider.Moves) = (Field(-1, 2, 0), true);
        balloon.Active = true;
        balloon.Transform.Position = new Vector3(100, 20, 0);
        balloon.Transform.LocalScale = new Vector3(2);

        Assert.True(RayWorld.Current.Cast(new Vector3(101.5f, 30, 1), -Vector3.UnitY, 100, Things, out RayHit hit));
        Assert.Equal((balloon, 10f), (hit.Collider.Object, hit.Distance));
        balloon.Destroy();
        Assert.False(RayWorld.Current.Cast(new Vector3(101.5f, 30, 1), -Vector3.UnitY, 100, Things, out _));
    }
}
