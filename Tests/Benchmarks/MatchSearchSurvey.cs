using System.Diagnostics;
using System.Net;
using NetMessage;
using Plumefrolic.Server;
using Plumefrolic.Tests;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Some of many players look for a ranked match at the same moment. Measures how soon each has an opponent, how far apart their points are,
/// and how long everybody else waits meanwhile.
/// </summary>
static class MatchSearchSurvey
{
    public const string Argument = "--matches";

    const int Players = 1000, Seekers = 200, Waves = 5, Beginner = 100, Best = 2600;

    static readonly List<(double Wait, int Gap)> Found = [];
    static readonly List<double> Others = [];
    static int alone;

    public static async Task Run()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-matches-").FullName;
        await using (GameServer server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db"),
            options: new ServerOptions(AnswersCheats: true)))
        {
            TestClient[] games = [.. Enumerable.Range(1, Players).Select(key => new TestClient(server.Web, key))];
            await Parallel.ForEachAsync(games, new ParallelOptions { MaxDegreeOfParallelism = 8 },
                static async (game, _) => await Come(game));
            for (int wave = 0; wave < Waves; wave++)
            {
                TestClient[] seekers = games[(wave * Seekers)..((wave + 1) * Seekers)];
                await Task.WhenAll([.. seekers.Select(static game => Task.Run(() => Search(game))),
                    .. games.Except(seekers).Take(Seekers).Select(static game => Task.Run(() => Shop(game)))]);
            }
            foreach (TestClient game in games) game.Dispose();
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{Players} players, {Seekers} look at once: {Found.Count} found somebody, {alone} nobody");
        Console.WriteLine(
            $"Until the match begins: {Describe([.. Found.Select(static match => match.Wait)])}; points apart: "
            + $"{Found.Average(static match => match.Gap):0}, at most {Found.Max(static match => match.Gap)}");
        Console.WriteLine($"Others wait for an answer: {Describe(Others)}");
    }

    static string Describe(List<double> times) =>
        times.Order().ToArray() is var sorted
            ? $"{sorted[sorted.Length / 2]:0.0} ms at the median, {sorted[sorted.Length * 99 / 100]:0.0} ms at 99 %" : "";

    /// <summary>Logs a player in, and enters the channel where matches are played.</summary>
    public static async Task Come(TestClient game)
    {
        await game.Login();
        await game.NameTeam($"Team{game.Key}");
        await game.SetPoints((ushort)Random.Shared.Next(Beginner, Best));
        await game.Ask<sGAME_ANS_MULTIPLAY_CHANNEL_MOVE>(new sGAME_REQ_MULTIPLAY_CHANNEL_MOVE
        {
            chType = eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE
        });
        await game.Ask<sGAME_ANS_MULTIPLAY_CHANNEL_ENTER>(new sGAME_REQ_MULTIPLAY_CHANNEL_ENTER
        {
            vexaKey = game.Key,
            securityKey = game.SecurityKey
        });
    }

    static async Task Search(TestClient game)
    {
        long began = Stopwatch.GetTimestamp();
        await game.Send(new sGAME_REQ_MATCHING_MATCH_MODE());
        AsyncSocketClass news = await game.Hear<AsyncSocketClass>(static news => news is sGAME_NOT_ROOM_START or sGAME_NOT_WAIT_ROOM_BREAK);
        double wait = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        ushort[] points = [.. game.Notices.OfType<sGAME_NOT_ROOM_JOIN>().Select(static notice => notice.joinInfo.matchLadderPoint)];
        lock (Found)
        {
            if (news is sGAME_NOT_ROOM_START) Found.Add((wait, points.Max() - points.Min()));
            else alone++;
        }
        await game.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
    }

    static async Task Shop(TestClient game)
    {
        for (int i = 0; i < 10; i++)
        {
            long began = Stopwatch.GetTimestamp();
            await game.Ask<sGAME_ANS_SHOP_INFO>(new sGAME_REQ_SHOP_INFO());
            lock (Others) Others.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            await Task.Delay(50);
        }
    }
}
