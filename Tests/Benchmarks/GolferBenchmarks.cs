using BenchmarkDotNet.Attributes;
using Engine;
using Plumefrolic.Content;

namespace Plumefrolic.Benchmarks;

/// <summary>What a golfer costs: once when the body is read from the disk, and in every frame for its pose.</summary>
[ShortRunJob, MemoryDiagnoser]
public class GolferBenchmarks
{
    byte[] file = [];
    Animator golfer = null!;
    int moment;

    [GlobalSetup]
    public void Build()
    {
        string folder = Path.Combine(ContentFolders.Packed(), string.Format(Q4.PathData.CHARACTER_BASE_PATH, "D01"));
        file = File.ReadAllBytes(Path.Combine(folder, "D01BASE_pre.model"));
        golfer = ModelFile.Read(file).Make().Get<Animator>()!;
        golfer.Posed += () => golfer.Reach!.LeftFoot.Weight = golfer.Reach.RightFoot.Weight = 1f;
    }

    [Benchmark]
    public Model Read() => ModelFile.Read(file);

    [Benchmark]
    public void PoseWithFeet() => golfer.Play("DRIVER_DOWNSWING01", from: (moment++ & 63) / 64f);
}
