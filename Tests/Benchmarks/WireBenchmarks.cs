using BenchmarkDotNet.Attributes;
using NetMessage;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// The largest answers of a login, written and framed: the missions, which always have the same size, and the gear of a player whose slots
/// are all full. Servers only secure the first kind: a digest of the second would cost five times as much as its content.
/// </summary>
[ShortRunJob, MemoryDiagnoser]
public class WireBenchmarks
{
    readonly FrameWriter writer = new(fromClient: false, 0);
    readonly sGAME_ANS_MISSION_INFO missions = new();
    readonly sGAME_ANS_GEARS_INFO gears = new();

    [GlobalSetup]
    public void FillGear()
    {
        const int Kinds = (int)eGEAR_TYPE.MAX;
        for (int kind = 0; kind < Kinds; kind++)
            gears.gearAllList.Add([.. Enumerable.Range(0, SIZE_DEFINE.MAX_GEAR_COUNT / Kinds).Select(_ => new GEARITEM())]);
    }

    [Benchmark]
    public ReadOnlyMemory<byte> WriteSecuredMissions() => writer.BuildSecured(missions);

    [Benchmark]
    public ReadOnlyMemory<byte> WritePlainGear() => writer.BuildPlain(gears);
}
