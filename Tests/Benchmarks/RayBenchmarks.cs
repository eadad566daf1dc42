using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;

namespace Plumefrolic.Benchmarks;

/// <summary>One ray down onto a course of 200,000 triangles.</summary>
[ShortRunJob]
public class RayBenchmarks
{
    const int CellCount = 316;

    readonly Vector3[] origins = new Vector3[1024];
    RayWorld course = null!;
    int nextOrigin;

    [GlobalSetup]
    public void BuildCourse()
    {
        static Vector3 GetCorner(int x, int z) => new(x, 8f * MathF.Sin(x * 0.05f) * MathF.Cos(z * 0.07f), z);
        var corners = new List<Vector3>();
        for (int z = 0; z < CellCount; z++)
            for (int x = 0; x < CellCount; x++)
                corners.AddRange([GetCorner(x, z), GetCorner(x, z + 1), GetCorner(x + 1, z + 1), GetCorner(x, z), GetCorner(x + 1, z + 1),
                    GetCorner(x + 1, z)]);
        course = new RayWorld();
        course.Add(new RayCollider("ground", 0, [.. corners]));

        var random = new RandomSource(1);
        for (int i = 0; i < origins.Length; i++)
            origins[i] = new Vector3(random.Range(1f, CellCount - 1f), 50f, random.Range(1f, CellCount - 1f));
    }

    [Benchmark]
    public float Cast()
    {
        course.Cast(origins[nextOrigin++ & 1023], -Vector3.UnitY, 100f, 1, out RayHit hit);
        return hit.Distance;
    }
}
