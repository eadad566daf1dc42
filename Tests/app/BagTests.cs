using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public sealed class BagTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void What_is_bought_and_worn_is_still_there_the_next_day()
    {
        Scenario.All.Single(scenario => scenario.Name == "bag").Fly(pilot);
        Assert.Empty(pilot.Errors);
    }
}
