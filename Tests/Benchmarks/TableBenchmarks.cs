using BenchmarkDotNet.Attributes;
using Plumefrolic.Desktop;

namespace Plumefrolic.Benchmarks;

/// <summary>The time between the content check and the lobby: reading all tables of the game.</summary>
[ShortRunJob, MemoryDiagnoser]
public class TableBenchmarks
{
    [GlobalSetup]
    public void OpenContent() => GameProgram.OpenContent(TextWriter.Null);

    [Benchmark]
    public void LoadAllTables()
    {
        DataLoadManager.Instance.LoadData();
        DataLoadManager.Instance.ResetData();
    }
}
