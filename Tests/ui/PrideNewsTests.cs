using System.Text.Json.Nodes;
using Q4;

namespace Plumefrolic.Tests;

public sealed class PrideNewsTests : WidgetTest
{
    readonly CPrideManager prides = CPrideManager.Instance;

    [Fact]
    public void A_trophy_revealed_while_others_are_presented_has_its_own_turn()
    {
        prides.Parse();
        ReceiveTrophies("""{"id":1,"progress":1,"owner":255}""");
        IReadOnlyList<PrideModel> presentedTrophies = prides.NewPrideInfoList;
        ReceiveTrophies("""{"id":1,"progress":1,"owner":255},{"id":2,"progress":1,"owner":255}""");
        prides.MarkPresented(presentedTrophies);
        Assert.Equal([2], prides.NewPrideInfoList.Select(static pride => pride.id));
    }

    [Fact]
    public void A_trophy_is_presented_once_even_if_the_server_cannot_remember_it()
    {
        prides.Parse();
        ReceiveTrophies("""{"id":1,"progress":1,"owner":255}""");
        prides.MarkPresented(prides.NewPrideInfoList);
        ReceiveTrophies("""{"id":1,"progress":1,"owner":255}""");
        Assert.Empty(prides.NewPrideInfoList);
    }

    void ReceiveTrophies(string trophies) => prides.ApplyAnswer(JsonNode.Parse($$"""{"told":"","prides":[{{trophies}}]}"""));

    public override void Dispose()
    {
        prides.ResetMemoryData();
        base.Dispose();
    }
}
