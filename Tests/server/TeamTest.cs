using System.Net;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>A server with one player, whose team has its name.</summary>
public abstract class TeamTest : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;
    GameServer server = null!;

    /// <summary>Null for the real time.</summary>
    private protected virtual TimeProvider? ServerTime => null;

    private protected virtual ServerExtras? Extras => null;

    private protected TestClient Player { get; private set; } = null!;

    private protected Uri Web => server.Web;

    public async Task InitializeAsync()
    {
        server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db"), ServerTime, Extras);
        Player = new TestClient(server.Web);
        await Player.Login();
        await Player.NameTeam("Larks");
    }

    public async Task DisposeAsync()
    {
        Player.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }
}
