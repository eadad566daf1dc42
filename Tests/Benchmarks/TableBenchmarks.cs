using BenchmarkDotNet.Attributes;
using Plumefrolic.Desktop;

namespace Plumefrolic.Benchmarks;

/// <summary>The wait between the end of the content's check and the lobby: all tables of the game, read anew.</summary>
[ShortRunJob, MemoryDiagnoser]
public class TableBenchmarks
{
    [GlobalSetup]
    public void Open() => GameProgram.OpenContent(TextWriter.Null);

    [Benchmark]
    public void LoadAllTables()
    {
        DataLoadManager.Instance.LoadData();
        DataLoadManager.Instance.ResetData();
    }
}
