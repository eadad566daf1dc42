using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class RayTests : WorldTest
{
    const int GroundLayer = 1 << 0;
    const int ObjectLayer = 1 << 3;

    static Vector3[] CreateSquare(float x, float size, float height) =>
    [
        new(x, height, 0), new(x, height, size), new(x + size, height, size),
        new(x, height, 0), new(x + size, height, size), new(x + size, height, 0),
    ];

    [Fact]
    public void A_ray_hits_the_nearest_solid_side_on_its_layers()
    {
        var world = new RayWorld();
        world.Add(new RayCollider("fairway", 0, CreateSquare(0, 10, 0)));
        world.Add(new RayCollider("green", 0, CreateSquare(10, 10, 1)));
        world.Add(new RayCollider("cloud", 3, CreateSquare(0, 20, 5)) { Tag = "soft" });
        Vector3 origin = new(4, 50, 3);

        Assert.True(world.Cast(origin, -Vector3.UnitY, float.PositiveInfinity, GroundLayer, out RayHit hit));
        Assert.Equal(("fairway", 50f), (hit.Collider.Name, hit.Distance));
        AssertNear(Vector3.UnitY, hit.Normal);
        AssertNear(new Vector3(4, 0, 3), hit.Point);

        Assert.True(world.Cast(origin with { X = 14 }, -Vector3.UnitY, 100, GroundLayer, out hit));
        Assert.Equal("green", hit.Collider.Name);
        Assert.True(world.Cast(origin, -Vector3.UnitY, 100, GroundLayer | ObjectLayer, out hit));
        Assert.Equal("soft", hit.Collider.Tag);

        Assert.False(world.Cast(origin, -Vector3.UnitY, 20, GroundLayer, out _));
        Assert.False(world.Cast(new Vector3(4, -5, 3), Vector3.UnitY, 100, GroundLayer, out _));
        Assert.False(world.Cast(origin, Vector3.Zero, 100, GroundLayer, out _));
    }

    [Fact]
    public void The_tree_finds_what_trying_every_triangle_finds()
    {
        var random = new RandomSource(3);
        Vector3 RandomPoint(float range) => new(random.Range(-range, range), random.Range(-range, range), random.Range(-range, range));
        Vector3[] corners =
            [.. Enumerable.Range(0, 3000).SelectMany(_ => RandomPoint(50) is var corner
                ? new[] { corner, corner + RandomPoint(8), corner + RandomPoint(8) } : [])];
        int[] surfaces = [.. Enumerable.Range(0, corners.Length / 3)];
        var fullTree = new TriangleTree(corners, surfaces);
        TriangleTree[] singleTrees = [.. surfaces.Select(i => new TriangleTree(corners.AsSpan(3 * i, 3), [i]))];

        int hits = 0;
        for (int i = 0; i < 300; i++)
        {
            (Vector3 origin, Vector3 direction) = (RandomPoint(60), i % 3 == 0 ? -Vector3.UnitY : Vector3.Normalize(RandomPoint(1)));
            (int expected, float min) = (-1, 200f);
            foreach (TriangleTree tree in singleTrees)
                if (tree.Cast(origin, direction, min, out float distance, out int surface, out _))
                    (expected, min) = (surface, distance);
            bool hit = fullTree.Cast(origin, direction, 200f, out float foundDistance, out int foundSurface, out _);
            Assert.Equal((expected >= 0, expected, min), (hit, foundSurface, foundDistance));
            hits += hit ? 1 : 0;
        }
        Assert.InRange(hits, 60, 299);
    }

    [Fact]
    public void A_tree_follows_its_plan_or_is_rebuilt_if_that_is_damaged()
    {
        Vector3[] corners = [.. Enumerable.Range(0, 200).SelectMany(static x => CreateSquare(x, 1, x % 7))];
        TriangleTreePlan plan = TriangleTreePlan.Create(corners);
        TriangleTreePlan[] plans =
        [
            plan, new TriangleTreePlan([], []), plan with { Order = [.. plan.Order[1..], 5000] }, plan with { Forks = plan.Forks[1..] },
            plan with { Forks = [.. plan.Forks, 1] }, plan with { Forks = [-1, .. plan.Forks[1..]] },
            plan with { Forks = [.. Enumerable.Repeat(1, corners.Length / 3 - TriangleTreePlan.LeafSize)] }, // deeper than a search may go
        ];
        foreach (TriangleTreePlan candidate in plans)
        {
            var world = new RayWorld();
            world.Add(new RayCollider("steps", 0, corners));
            world.SetTreePlan(0, candidate);
            world.Build();
            for (int x = 0; x < 200; x++)
            {
                Assert.True(world.Cast(new Vector3(x + 0.6f, 50f, 0.3f), new Vector3(0f, -1f, 0.001f), 100f, GroundLayer, out RayHit hit));
                Assert.Equal(x % 7, hit.Point.Y, 0.001f);
            }
        }
    }

    [Fact]
    public void No_ray_slips_between_adjacent_triangles()
    {
        const int Size = 40;
        var random = new RandomSource(5);
        var vertices = new Vector3[Size, Size];
        for (int x = 0; x < Size; x++)
            for (int z = 0; z < Size; z++)
                vertices[x, z] = new Vector3(400f + x + random.Range(-0.4f, 0.4f), random.Range(0f, 1f),
                    300f + z + random.Range(-0.4f, 0.4f));
        var corners = new List<Vector3>();
        for (int x = 0; x + 1 < Size; x++)
            for (int z = 0; z + 1 < Size; z++)
                corners.AddRange([vertices[x, z], vertices[x, z + 1], vertices[x + 1, z + 1], vertices[x, z], vertices[x + 1, z + 1],
                    vertices[x + 1, z]]);
        var tree = new TriangleTree([.. corners], new int[corners.Count / 3]);

        int missCount = 0;
        Vector3 slantedDirection = Vector3.Normalize(new Vector3(0.3f, -1f, 0.2f));
        for (int i = 0; i < 20000; i++)
        {
            (int x, int z) = (random.Range(2, Size - 3), random.Range(2, Size - 3));
            Vector3 seamPoint = Vector3.Lerp(vertices[x, z], vertices[x + i % 2, z + 1], random.Range(0f, 1f));
            foreach (Vector3 direction in (Vector3[])[-Vector3.UnitY, slantedDirection])
                if (!tree.Cast(seamPoint - direction * 30f, direction, 100f, out _, out _, out _)) missCount++;
        }
        Assert.Equal(0, missCount);
    }

    [Fact]
    public void A_moving_collider_is_hit_at_its_current_place()
    {
        RayWorld.Current = new RayWorld();
        var balloon = new SceneObject("balloon") { Active = false, Layer = 3 };
        MeshCollider collider = balloon.Add<MeshCollider>();
        (collider.Corners, collider.Moves) = (CreateSquare(-1, 2, 0), true);
        balloon.Active = true;
        balloon.Transform.Position = new Vector3(100, 20, 0);
        balloon.Transform.LocalScale = new Vector3(2);

        Assert.True(RayWorld.Current.Cast(new Vector3(101.5f, 30, 1), -Vector3.UnitY, 100, ObjectLayer, out RayHit hit));
        Assert.Equal((balloon, 10f), (hit.Collider.Object, hit.Distance));
        balloon.Destroy();
        Assert.False(RayWorld.Current.Cast(new Vector3(101.5f, 30, 1), -Vector3.UnitY, 100, ObjectLayer, out _));
    }
}
