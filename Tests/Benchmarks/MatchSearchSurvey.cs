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

    const int PlayerCount = 1000, SeekerCount = 200, WaveCount = 5, MinPoints = 100, MaxPoints = 2600;

    static readonly List<(double Wait, int Gap)> FoundMatches = [];
    static readonly List<double> OtherWaits = [];
    static int withoutOpponent;

    public static async Task Run()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-matches-").FullName;
        await using (GameServer server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db"),
            options: new ServerOptions(AllowsCheats: true)))
        {
            TestClient[] games = [.. Enumerable.Range(1, PlayerCount).Select(key => new TestClient(server.WebUrl, key))];
            await Parallel.ForEachAsync(games, new ParallelOptions { MaxDegreeOfParallelism = 8 },
                static async (game, _) => await EnterMatchChannel(game));
            for (int wave = 0; wave < WaveCount; wave++)
            {
                TestClient[] seekers = games[(wave * SeekerCount)..((wave + 1) * SeekerCount)];
                await Task.WhenAll([.. seekers.Select(static game => Task.Run(() => SearchMatch(game))),
                    .. games.Except(seekers).Take(SeekerCount).Select(static game => Task.Run(() => RequestShop(game)))]);
            }
            foreach (TestClient game in games) game.Dispose();
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine(
            $"{PlayerCount} players, {SeekerCount} look at once: {FoundMatches.Count} found somebody, {withoutOpponent} nobody");
        Console.WriteLine(
            $"Until the match begins: {Describe([.. FoundMatches.Select(static match => match.Wait)])}; points apart: "
            + $"{FoundMatches.Average(static match => match.Gap):0}, at most {FoundMatches.Max(static match => match.Gap)}");
        Console.WriteLine($"Others wait for an answer: {Describe(OtherWaits)}");
    }

    static string Describe(List<double> times) =>
        times.Order().ToArray() is var sorted
            ? $"{sorted[sorted.Length / 2]:0.0} ms at the median, {sorted[sorted.Length * 99 / 100]:0.0} ms at 99 %" : "";

    /// <summary>Logs a player in, and enters the channel where matches are played.</summary>
    public static async Task EnterMatchChannel(TestClient game)
    {
        await game.Login();
        await game.NameTeam($"Team{game.Key}");
        await game.SetPoints((ushort)Random.Shared.Next(MinPoints, MaxPoints));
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

    static async Task SearchMatch(TestClient game)
    {
        long startTime = Stopwatch.GetTimestamp();
        await game.Send(new sGAME_REQ_MATCHING_MATCH_MODE());
        AsyncSocketClass result = await game.Receive<AsyncSocketClass>(static result => result is sGAME_NOT_ROOM_START
            or sGAME_NOT_WAIT_ROOM_BREAK);
        double wait = Stopwatch.GetElapsedTime(startTime).TotalMilliseconds;
        ushort[] points = [.. game.Notices.OfType<sGAME_NOT_ROOM_JOIN>().Select(static notice => notice.joinInfo.matchLadderPoint)];
        lock (FoundMatches)
        {
            if (result is sGAME_NOT_ROOM_START) FoundMatches.Add((wait, points.Max() - points.Min()));
            else withoutOpponent++;
        }
        await game.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
    }

    static async Task RequestShop(TestClient game)
    {
        for (int i = 0; i < 10; i++)
        {
            long startTime = Stopwatch.GetTimestamp();
            await game.Ask<sGAME_ANS_SHOP_INFO>(new sGAME_REQ_SHOP_INFO());
            lock (OtherWaits) OtherWaits.Add(Stopwatch.GetElapsedTime(startTime).TotalMilliseconds);
            await Task.Delay(50);
        }
    }
}
