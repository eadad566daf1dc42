using System.Net;
using System.Net.Sockets;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class ServerLoadTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;

    string DataFile => Path.Combine(folder, "players.db");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_server_killed_at_any_moment_keeps_all_it_has_acknowledged_once()
    {
        const int Kills = 12;
        var random = new Random(5);
        int money = 0, rounds = 0;
        sGAME_REQ_SINGLE_GAME_RESULT? unanswered = null;
        for (int kill = 0; kill <= Kills; kill++)
        {
            using var server = new ServerProcess(DataFile);
            using var player = new TestClient(server.Web);
            sGAME_ANS_LOGIN_USER known = await player.Login();
            if (kill == 0)
            {
                await player.NameTeam("Larks");
                money = (await player.Login()).gameMoney;
            }
            else if (unanswered is null)
            {
                Assert.Equal(money, known.gameMoney);
            }
            if (unanswered is not null) money += await Finish(player, unanswered);
            unanswered = null;
            Assert.Equal(money, (await player.Login()).gameMoney);
            if (kill == Kills) break;

            Task killed = Task.Delay(random.Next(250)).ContinueWith(_ => server.Kill());
            try
            {
                while (true)
                {
                    unanswered = TestClient.GoodRound(await player.StartRound());
                    money += await Finish(player, unanswered);
                    unanswered = null;
                    rounds++;
                }
            }
            catch (Exception fault) when (fault is IOException or SocketException)
            {
                await killed;
            }
        }
        Assert.True(rounds > Kills, $"only {rounds} rounds in all");
    }

    [Fact]
    public async Task Five_hundred_players_at_once_are_each_paid_once()
    {
        const int Players = 500;
        await using GameServer server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), DataFile);
        await Task.WhenAll(Enumerable.Range(1, Players).Select(number => Task.Run(() => Play(server.Web, number))));
    }

    static async Task Play(Uri web, int number)
    {
        using var player = new TestClient(web, number, $"token {number}");
        await player.Login();
        Assert.Equal(0, (await player.NameTeam($"Team {number}")).err);
        int money = (await player.Login()).gameMoney;
        money += await Finish(player, TestClient.GoodRound(await player.StartRound()));
        Assert.Equal(money, (await player.Login()).gameMoney);
    }

    /// <returns>What the round was worth.</returns>
    static async Task<int> Finish(TestClient player, sGAME_REQ_SINGLE_GAME_RESULT result)
    {
        var answer = await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        Assert.Equal(0, answer.err);
        return answer.itemInfo.Single().itemCount;
    }
}
