using NetMessage;
using Plumefrolic.Tests;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Compares the server's cost of a ranked match between players with that of a match between friends. Both are played stroke for stroke
/// alike.
/// </summary>
static class MatchCostSurvey
{
    const int Players = 400, Waves = 4, Stage = 10101, MovesBetweenStrokes = 8;
    const byte Holes = 3;
    const ushort Points = 700;

    static readonly TimeSpan BetweenMoves = TimeSpan.FromMilliseconds(100);

    /// <summary>The first wave of each kind is only a warm-up.</summary>
    public static async Task Run()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-cost-").FullName;
        using (var server = new ServerProcess(Path.Combine(folder, "players.db"), "--cheats"))
        {
            TestClient[] games = [.. Enumerable.Range(1, Players).Select(key => new TestClient(server.Web, key))];
            await Parallel.ForEachAsync(games, new ParallelOptions { MaxDegreeOfParallelism = 8 },
                static async (game, _) => await MatchSearchSurvey.Come(game));
            for (int wave = 0; wave < Waves; wave++)
            {
                await Measure("friends", server, games,
                    static games => Task.WhenAll(games.Chunk(2).Select(static pair => Invite(pair[0], pair[1]))));
                await Measure("ranked", server, games, static games => Task.WhenAll(games.Select(Search)));
            }
            foreach (TestClient game in games) game.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }

    static async Task Measure(string kind, ServerProcess server, TestClient[] games, Func<TestClient[], Task> meet)
    {
        TimeSpan before = server.Worked;
        await meet(games);
        TimeSpan met = server.Worked;
        int[] strokes = await Task.WhenAll(games.Select(static game => Task.Run(() => Play(game))));
        TimeSpan played = server.Worked;
        Console.WriteLine(
            $"{kind,7}: {PerMatch(met - before):0.00} ms of a processor to meet, "
            + $"{PerMatch(played - met):0.00} ms to play {strokes.Sum() * 2f / Players:0.0} strokes");
        foreach (TestClient game in games) game.Notices.Clear();
        await Task.WhenAll(games.Select(static game => game.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE())));
    }

    static double PerMatch(TimeSpan all) => all.TotalMilliseconds * 2 / Players;

    static async Task Invite(TestClient host, TestClient guest)
    {
        var answer = await host.Ask<sGAME_ANS_ROOM_CREATE>(
            new sGAME_REQ_ROOM_CREATE_FRIENDLY_MATCH { stageId = Stage, playHoleCnt = Holes });
        await host.Ask<sGAME_ANS_FRIENDLY_MODE_ROOM_INVITE>(new sGAME_REQ_FRIENDLY_MODE_ROOM_INVITE { friendVexakey = guest.Key });
        await guest.Ask<sGAME_ANS_ROOM_JOIN>(new sGAME_REQ_ROOM_JOIN { roomIndex = (ushort)answer.index });
        foreach (TestClient game in (TestClient[])[host, guest]) await game.Ask<sGAME_ANS_ROOM_READY>(new sGAME_REQ_ROOM_READY());
    }

    static async Task Search(TestClient game)
    {
        await game.SetPoints(Points);
        await game.Send(new sGAME_REQ_MATCHING_MATCH_MODE());
        await game.Hear<sGAME_NOT_ROOM_START>();
    }

    /// <summary>The player who tees off first needs one stroke less than the other on every hole.</summary>
    /// <returns>The number of strokes.</returns>
    static async Task<int> Play(TestClient game)
    {
        int needed = 0, onHole = 0, strokes = 0;
        var known = new Queue<AsyncSocketClass>(game.Notices);
        while (true)
        {
            switch (known.Count > 0 ? known.Dequeue() : await game.Next())
            {
                case sGAME_NOT_GAME_HOLE_LOADING:
                    onHole = 0;
                    await game.Send(new sGAME_REQ_GAME_LOADING { percent = 100 });
                    await game.Send(new sGAME_REQ_GAME_HOLE_PLAY());
                    break;
                case sGAME_NOT_GAME_HOLE_PLAY tee:
                    if (needed == 0) needed = tee.firstShotPlayerVexaKey == game.Key ? 2 : 3;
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
                await Task.Delay(BetweenMoves);
            }
            strokes++;
            await game.Send(new sGAME_REQ_GAME_SHOT1());
            await game.Send(
                new sGAME_REQ_GAME_SHOT2
                {
                    shotInfo =
                    { endAreaType = (sbyte)(++onHole == needed ? eTERRAIN_TYPE.HOLE : eTERRAIN_TYPE.FAIRWAY) }
                });
            await game.Send(new sGAME_REQ_GAME_SHOT_MOTION());
        }
    }
}
