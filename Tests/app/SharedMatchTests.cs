using System.Diagnostics;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

[Trait(SharedWork.RunsInRealTime, "")]
public sealed class SharedMatchTests
{
    /// <summary>The games run in real time, because otherwise one would run ahead of the other.</summary>
    [Fact]
    public async Task Two_real_games_play_a_match_and_write_down_the_same()
    {
        var startInfo = new ProcessStartInfo("dotnet", [typeof(GamePilot).Assembly.Location, "pair"]) { RedirectStandardOutput = true };
        using Process match = Process.Start(startInfo)!;
        string output = await match.StandardOutput.ReadToEndAsync();
        await match.WaitForExitAsync();
        Assert.True(match.ExitCode == 0, output);
    }
}
