using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;

namespace Plumefrolic.Benchmarks;

/// <summary>One ray down onto a course of 200,000 triangles.</summary>
[ShortRunJob]
public class RayBenchmarks
{
    const int Cells = 316;

    readonly Vector3[] origins = new Vector3[1024];
    RayWorld course = null!;
    int next;

    [GlobalSetup]
    public void Build()
    {
        static Vector3 At(int x, int z) => new(x, 8f * MathF.Sin(x * 0.05f) * MathF.Cos(z * 0.07f), z);
        var corners = new List<Vector3>();
        for (int z = 0; z < Cells; z++)
            for (int x = 0; x < Cells; x++)
                corners.AddRange([At(x, z), At(x, z + 1), At(x + 1, z + 1), At(x, z), At(x + 1, z + 1), At(x + 1, z)]);
        course = new RayWorld();
        course.Add(new RayCollider("ground", 0, [.. corners]));

        var random = new RandomSource(1);
        for (int i = 0; i < origins.Length; i++) origins[i] = new Vector3(random.Range(1f, Cells - 1f), 50f, random.Range(1f, Cells - 1f));
    }

    [Benchmark]
    public float Cast()
    {
        course.Cast(origins[next++ & 1023], -Vector3.UnitY, 100f, 1, out RayHit hit);
        return hit.Distance;
    }
}
