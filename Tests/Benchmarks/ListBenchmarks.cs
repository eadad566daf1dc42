using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using Plumefrolic.Desktop;

namespace Plumefrolic.Benchmarks;

/// <summary>A list of a thousand rows: filling it, and a frame in which it scrolls by half a row.</summary>
[ShortRunJob, MemoryDiagnoser]
public class ListBenchmarks
{
    const float ScrollStep = 20f;

    static readonly string[] Entries = [.. Enumerable.Range(0, 1000).Select(static number => $"Entry {number}")];

    InfinityScrollView list = null!;

    [GlobalSetup]
    public void Open()
    {
        GameProgram.OpenContent(TextWriter.Null);
        Screen.SetSize(1280, 720);
        ComponentTypes.AddAssembly(typeof(ListBenchmarks).Assembly);
        ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UIRoot")!.Create();
        Template template = Template.Read("list.xml", """
            <list size="480 500">
              <node field="m_CellTemplates" size="480 40"><BenchmarkRow /><Leaf /><text field="m_Text" anchor="fill" /></node>
            </list>
            """, []);
        list = template.Create(UIManager.Instance!.MainCanvasTransform).Get<InfinityScrollView>()!;
        Fill();
        Loop.Step(0.03f);
    }

    [Benchmark]
    public void Fill()
    {
        list.Show(Entries);
        Loop.Step(0.016f);
    }

    [Benchmark]
    public void ScrollOneFrame()
    {
        float next = list.Scroll.Offset.Y + ScrollStep;
        list.Scroll.Offset = new Vector2(0f, next > list.Scroll.Range.Y ? 0f : next);
        Loop.Step(0.016f);
    }
}

public sealed class BenchmarkRow : InfinityCell<string>
{
    public Q4Text m_Text = null!;

    protected override void Show(string entry) => m_Text.text = entry;
}
