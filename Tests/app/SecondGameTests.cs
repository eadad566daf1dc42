using System.Diagnostics;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>Two games on one machine, each in its own process. The server ends with the first one.</summary>
public sealed class SecondGameTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly Process first;

    public SecondGameTests()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(GamePilot).Assembly.Location, "host"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true
        };
        start.Environment["HOST_FOLDER"] = pilot.DataFolder;
        first = Process.Start(start)!;
        while (first.StandardOutput.ReadLine() is { } line && !line.Contains("the lobby is open")) Assert.DoesNotContain("failed", line);
    }

    public void Dispose()
    {
        if (!first.HasExited) first.Kill();
        first.Dispose();
        pilot.Dispose();
    }

    [Fact]
    public void The_second_game_takes_the_server_over_when_the_first_ends()
    {
        pilot.StartServer(folder: pilot.DataFolder);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        Assert.False(pilot.HasOwnServer);

        first.StandardInput.Close();
        pilot.Until("the lobby is left", static () => CSceneMgr.Instance.CurrentScene is not SceneDemo);
        Assert.True(SpinWait.SpinUntil(() => pilot.HasOwnServer, TimeSpan.FromSeconds(60))); // the game's clock is too fast to wait for it
        pilot.Until("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 60f);
        Assert.Equal("Larks", LoginData.Instance.teamName);
        Assert.Empty(pilot.Errors);
    }
}
