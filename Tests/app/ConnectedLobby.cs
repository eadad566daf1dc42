using Engine;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A test in the lobby, with a connection to a server. It can check what the game sends.</summary>
public abstract class ConnectedLobby : IDisposable
{
    private protected readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    private protected readonly List<string> said = [];

    protected ConnectedLobby()
    {
        pilot.EnterLobby();
        CNetwork.Instance.ConnectLoopback();
        MissionManager.Instance.SetChallengeMissions([], []);
        pilot.Step(5);
        Cheat.IsAllowed = true; // makes the game log what it sends
        Log.Written += Listen;
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        Cheat.IsAllowed = false;
        pilot.Dispose();
        GC.SuppressFinalize(this);
    }

    void Listen(LogLevel level, string text) => said.Add(text);
}
