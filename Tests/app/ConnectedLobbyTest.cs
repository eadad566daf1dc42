using Engine;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A test in the lobby, with a connection to a server. It can check what the game sends.</summary>
public abstract class ConnectedLobbyTest : IDisposable
{
    private protected readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    private protected readonly List<string> logLines = [];

    protected ConnectedLobbyTest()
    {
        pilot.EnterLobby();
        WebDefine.InitAutoURL(WebDefine.URL_WITHOUT_SERVER); // otherwise, a server on this machine could answer
        CNetwork.Instance.ConnectLoopback();
        MissionManager.Instance.SetChallengeMissions([], []);
        pilot.Step(5);
        Cheat.IsAllowed = true; // makes the game log what it sends
        Log.Written += AddLogLine;
    }

    public void Dispose()
    {
        Log.Written -= AddLogLine;
        Cheat.IsAllowed = false;
        pilot.Dispose();
        GC.SuppressFinalize(this);
    }

    void AddLogLine(LogLevel level, string text) => logLines.Add(text);
}
