using BenchmarkDotNet.Attributes;
using Engine;
using Plumefrolic.Content;

namespace Plumefrolic.Benchmarks;

/// <summary>The cost of a golfer: reading the body from the disk once, and the pose in every frame.</summary>
[ShortRunJob, MemoryDiagnoser]
public class GolferBenchmarks
{
    byte[] modelBytes = [];
    Animator golfer = null!;
    int poseIndex;

    [GlobalSetup]
    public void LoadGolfer()
    {
        string folder = Path.Combine(ContentFolders.Packed(), string.Format(Q4.PathData.CHARACTER_BASE_PATH, "D01"));
        modelBytes = File.ReadAllBytes(Path.Combine(folder, "D01BASE_pre.model"));
        golfer = ModelFile.Read(modelBytes).Create().Get<Animator>()!;
        golfer.Posed += () => golfer.IK!.LeftFoot.Weight = golfer.IK.RightFoot.Weight = 1f;
    }

    [Benchmark]
    public Model Read() => ModelFile.Read(modelBytes);

    [Benchmark]
    public void PoseWithFeet() => golfer.Play("DRIVER_DOWNSWING01", startFraction: (poseIndex++ & 63) / 64f);
}
