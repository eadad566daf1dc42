/*
 * Runs each named scenario on its own pilot and compares the returned text.
 */
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public sealed class ScenarioScreenTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Theory]
    [InlineData("waiting", "3/3")]
    [InlineData("platform", "7 screens")]
    [InlineData("cheats", "1234 gold")]
    [InlineData("boxes", "16 boxes")]
    public void Screens_outside_the_game_work(string scenarioName, string expectedResult)
    {
        // Single throws unless exactly one scenario has the name, so a renamed one fails here.
        Assert.Equal(expectedResult, Scenario.All.Single(scenario => scenario.Name == scenarioName).Run(pilot));
        Assert.Empty(pilot.Errors);
    }
}
