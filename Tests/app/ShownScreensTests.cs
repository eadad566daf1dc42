using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public sealed class ShownScreensTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Theory]
    [InlineData("waiting", "3/3")]
    [InlineData("platform", "7 screens")]
    [InlineData("cheats", "1234 gold")]
    [InlineData("boxes", "16 boxes")]
    public void Screens_outside_the_game_work(string scenario, string result)
    {
        Assert.Equal(result, Scenario.All.Single(known => known.Name == scenario).Fly(pilot));
        Assert.Empty(pilot.Errors);
    }
}
