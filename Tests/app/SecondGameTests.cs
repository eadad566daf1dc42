/*
 * Checks that a second game joins the server of the first and replaces it when that game ends. The
 * constructor starts the first game as a child process on the pilot's data folder and blocks until
 * its lobby is open, so the test's own pilot finds a server already running.
 */
using System.Diagnostics;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>Two games on one machine, each in its own process. The server ends with the first one.</summary>
public sealed class SecondGameTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly Process firstGame;

    public SecondGameTests()
    {
        var startInfo = new ProcessStartInfo("dotnet", [typeof(GamePilot).Assembly.Location, "host"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true
        };
        startInfo.Environment["HOST_FOLDER"] = pilot.DataFolder;
        firstGame = Process.Start(startInfo)!;
        // Reads line by line up to the one that reports the lobby; a line containing "failed"
        // before that ends the test at once.
        while (firstGame.StandardOutput.ReadLine() is { } line && !line.Contains("the lobby is open"))
            Assert.DoesNotContain("failed", line);
    }

    public void Dispose()
    {
        if (!firstGame.HasExited) firstGame.Kill();
        firstGame.Dispose();
        pilot.Dispose();
    }

    [Fact]
    public void The_second_game_takes_the_server_over_when_the_first_ends()
    {
        pilot.StartServer(accountFolder: pilot.DataFolder);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        // Proves that the pilot joined the other process's server; otherwise the takeover below
        // would show nothing.
        Assert.False(pilot.HasOwnServer);

        // The first game takes the end of its input as the signal to quit.
        firstGame.StandardInput.Close();
        pilot.WaitUntil("the lobby is left", static () => CSceneMgr.Instance.CurrentScene is not SceneDemo);
        Assert.True(SpinWait.SpinUntil(() => pilot.HasOwnServer, TimeSpan.FromSeconds(60))); // the game's clock is too fast to wait for it
        pilot.WaitUntil("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 60f);
        Assert.Equal("Larks", LoginData.Instance.teamName);
        Assert.Empty(pilot.Errors);
    }
}
