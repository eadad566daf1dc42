using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Plumefrolic.Benchmarks;

/// <summary>One ray down onto a course of 200,000 triangles, beside a well-kept physics library on the same mesh.</summary>
[ShortRunJob]
public class RayBenchmarks
{
    const int Cells = 316;

    readonly Vector3[] origins = new Vector3[1024];
    RayWorld ours = null!;
    Jitter2.World theirs = null!;
    int next;

    [GlobalSetup]
    public void Build()
    {
        static Vector3 At(int x, int z) => new(x, 8f * MathF.Sin(x * 0.05f) * MathF.Cos(z * 0.07f), z);
        var corners = new List<Vector3>();
        for (int z = 0; z < Cells; z++)
            for (int x = 0; x < Cells; x++)
                corners.AddRange([At(x, z), At(x, z + 1), At(x + 1, z + 1), At(x, z), At(x + 1, z + 1), At(x + 1, z)]);
        ours = new RayWorld();
        ours.Add(new RayCollider("ground", 0, [.. corners]));

        theirs = new Jitter2.World();
        RigidBody body = theirs.CreateRigidBody();
        var mesh = new TriangleMesh(corners.Chunk(3).Select(t => new JTriangle(To(t[0]), To(t[1]), To(t[2]))).ToArray().AsSpan(), true);
        body.AddShapes(TriangleShape.CreateAllShapes(mesh), MassInertiaUpdateMode.Preserve);
        body.MotionType = MotionType.Static;

        var random = new RandomSource(1);
        for (int i = 0; i < origins.Length; i++) origins[i] = new Vector3(random.Range(1f, Cells - 1f), 50f, random.Range(1f, Cells - 1f));
    }

    static JVector To(Vector3 v) => new(v.X, v.Y, v.Z);

    [Benchmark(Baseline = true)]
    public float Plumefrolic()
    {
        ours.Cast(origins[next++ & 1023], -Vector3.UnitY, 100f, 1, out RayHit hit);
        return hit.Distance;
    }

    [Benchmark]
    public float Jitter()
    {
        theirs.DynamicTree.RayCast(To(origins[next++ & 1023]), new JVector(0, -1, 0), 100f, null, null, out _, out _, out float distance);
        return distance;
    }
}
