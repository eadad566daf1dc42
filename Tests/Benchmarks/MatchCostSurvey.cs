using NetMessage;
using Plumefrolic.Tests;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Compares the server's cost of a ranked match between players with that of a match between friends. Both are played stroke for stroke
/// alike.
/// </summary>
static class MatchCostSurvey
{
    const int PlayerCount = 400, WaveCount = 4, StageId = 10101, MovesBetweenStrokes = 8;
    const byte HoleCount = 3;
    const ushort MatchPoints = 700;

    static readonly TimeSpan MoveInterval = TimeSpan.FromMilliseconds(100);

    /// <summary>The first wave of each kind is only a warm-up.</summary>
    public static async Task Run()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-cost-").FullName;
        using (var server = new ServerProcess(Path.Combine(folder, "players.db"), "--cheats"))
        {
            TestClient[] games = [.. Enumerable.Range(1, PlayerCount).Select(key => new TestClient(server.Web, key))];
            await Parallel.ForEachAsync(games, new ParallelOptions { MaxDegreeOfParallelism = 8 },
                static async (game, _) => await MatchSearchSurvey.EnterMatchChannel(game));
            for (int wave = 0; wave < WaveCount; wave++)
            {
                await Measure("friends", server, games,
                    static games => Task.WhenAll(games.Chunk(2).Select(static pair => PairFriends(pair[0], pair[1]))));
                await Measure("ranked", server, games, static games => Task.WhenAll(games.Select(SearchMatch)));
            }
            foreach (TestClient game in games) game.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }

    static async Task Measure(string kind, ServerProcess server, TestClient[] games, Func<TestClient[], Task> startMatches)
    {
        TimeSpan timeBefore = server.ProcessorTime;
        await startMatches(games);
        TimeSpan timeWhenMet = server.ProcessorTime;
        int[] strokes = await Task.WhenAll(games.Select(static game => Task.Run(() => PlayMatch(game))));
        TimeSpan timeWhenPlayed = server.ProcessorTime;
        Console.WriteLine(
            $"{kind,7}: {GetMillisecondsPerMatch(timeWhenMet - timeBefore):0.00} ms of a processor to meet, "
            + $"{GetMillisecondsPerMatch(timeWhenPlayed - timeWhenMet):0.00} ms to play {strokes.Sum() * 2f / PlayerCount:0.0} strokes");
        foreach (TestClient game in games) game.Notices.Clear();
        await Task.WhenAll(games.Select(static game => game.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE())));
    }

    static double GetMillisecondsPerMatch(TimeSpan totalTime) => totalTime.TotalMilliseconds * 2 / PlayerCount;

    static async Task PairFriends(TestClient host, TestClient guest)
    {
        var answer = await host.Ask<sGAME_ANS_ROOM_CREATE>(
            new sGAME_REQ_ROOM_CREATE_FRIENDLY_MATCH { stageId = StageId, playHoleCnt = HoleCount });
        await host.Ask<sGAME_ANS_FRIENDLY_MODE_ROOM_INVITE>(new sGAME_REQ_FRIENDLY_MODE_ROOM_INVITE { friendVexakey = guest.Key });
        await guest.Ask<sGAME_ANS_ROOM_JOIN>(new sGAME_REQ_ROOM_JOIN { roomIndex = (ushort)answer.index });
        foreach (TestClient game in (TestClient[])[host, guest]) await game.Ask<sGAME_ANS_ROOM_READY>(new sGAME_REQ_ROOM_READY());
    }

    static async Task SearchMatch(TestClient game)
    {
        await game.SetPoints(MatchPoints);
        await game.Send(new sGAME_REQ_MATCHING_MATCH_MODE());
        await game.Receive<sGAME_NOT_ROOM_START>();
    }

    /// <summary>The player who tees off first needs one stroke less than the other on every hole.</summary>
    /// <returns>The number of strokes.</returns>
    static async Task<int> PlayMatch(TestClient game)
    {
        int strokesPerHole = 0, strokesOnHole = 0, strokes = 0;
        var earlierNotices = new Queue<AsyncSocketClass>(game.Notices);
        while (true)
        {
            switch (earlierNotices.Count > 0 ? earlierNotices.Dequeue() : await game.ReceiveNext())
            {
                case sGAME_NOT_GAME_HOLE_LOADING:
                    strokesOnHole = 0;
                    await game.Send(new sGAME_REQ_GAME_LOADING { percent = 100 });
                    await game.Send(new sGAME_REQ_GAME_HOLE_PLAY());
                    break;
                case sGAME_NOT_GAME_HOLE_PLAY tee:
                    if (strokesPerHole == 0) strokesPerHole = tee.firstShotPlayerVexaKey == game.Key ? 2 : 3;
                    if (tee.firstShotPlayerVexaKey == game.Key) await Strike();
                    break;
                case sGAME_NOT_GAME_NEXT_PLAYER next when next.nextShotPlayerVexaKey == game.Key:
                    await Strike();
                    break;
                case sGAME_NOT_GAME_RESULT:
                    return strokes;
            }
        }

        async Task Strike()
        {
            for (int move = 0; move < MovesBetweenStrokes; move++)
            {
                await game.Send(new sGAME_REQ_GAME_CONTROL_PLAY());
                await Task.Delay(MoveInterval);
            }
            strokes++;
            await game.Send(new sGAME_REQ_GAME_SHOT1());
            await game.Send(
                new sGAME_REQ_GAME_SHOT2
                {
                    shotInfo =
                    { endAreaType = (sbyte)(++strokesOnHole == strokesPerHole ? eTERRAIN_TYPE.HOLE : eTERRAIN_TYPE.FAIRWAY) }
                });
            await game.Send(new sGAME_REQ_GAME_SHOT_MOTION());
        }
    }
}
