using System.Net;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class ConnectionTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;
    readonly ManualClock clock = new();
    GameServer server = null!;
    TestClient player = null!;

    public async Task InitializeAsync()
    {
        server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db"), clock);
        player = new TestClient(server.Web);
        await player.Login();
    }

    public async Task DisposeAsync()
    {
        player.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Who_gives_signs_of_life_stays_and_who_does_not_is_let_go()
    {
        using var silent = new TestClient(server.Web, 2, "other");
        await silent.Login();
        for (int minute = 0; minute < 3; minute++)
        {
            await Task.Delay(100); // the server still notes that its last answer has left, and would take the minute for a jam
            clock.Pass(TimeSpan.FromMinutes(1));
            Assert.Equal(0, (await player.Ask<sGAME_ANS_SHOP_INFO>(new sGAME_REQ_SHOP_INFO())).err);
        }
        await Assert.ThrowsAnyAsync<Exception>(async () => await silent.Ask<sGAME_ANS_SHOP_INFO>(new sGAME_REQ_SHOP_INFO()));
    }

    [Fact]
    public async Task Nobody_can_try_all_keys_of_a_session()
    {
        for (int i = 0; i < 20; i++) Assert.NotEqual(0, await Reconnect(player.SecurityKey + 1));
        Assert.NotEqual(0, await Reconnect(player.SecurityKey));
        clock.Pass(TimeSpan.FromMinutes(1.1));
        Assert.Equal(0, await Reconnect(player.SecurityKey));
    }

    async Task<int> Reconnect(uint key)
    {
        using var game = new TestClient(server.Web);
        await game.Connect();
        return (await game.Ask<sGAME_ANS_RECONNECT>(new sGAME_REQ_RECONNECT { vexaKey = 1, securityKey = key })).err;
    }
}
