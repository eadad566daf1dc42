using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using NetMessage;
using Plumefrolic.Server;
using Plumefrolic.Tests;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Many rooms of four players on one server, each player at their own pace. Measures how long it takes until the others know of a strike.
/// </summary>
sealed class RoomSurvey(Uri web, int room)
{
    public const string Argument = "--rooms";
    public const int DefaultRooms = 100;

    const int PlayersPerRoom = 4, StrokesPerPlayer = 6, StageId = 10101, MovesBetweenStrokes = 8;

    static readonly TimeSpan MoveInterval = TimeSpan.FromMilliseconds(100);

    static readonly ConcurrentBag<double> Delays = [];

    readonly TestClient[] games =
        [.. Enumerable.Range(0, PlayersPerRoom)
            .Select(playerIndex => new TestClient(web, 1 + room * PlayersPerRoom + playerIndex, $"token {room} {playerIndex}"))];
    readonly long[] strikeTimes = new long[PlayersPerRoom];

    public static async Task Run(int rooms)
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-rooms-").FullName;
        await using (GameServer server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db")))
        {
            RoomSurvey[] all = [.. Enumerable.Range(0, rooms).Select(room => new RoomSurvey(server.WebUrl, room))];
            await Parallel.ForEachAsync(all, new ParallelOptions { MaxDegreeOfParallelism = 8 },
                static async (room, _) => await room.StartRound());
            await Task.WhenAll(all.Select(static room => Task.Run(room.PlayHole)));
        }
        Directory.Delete(folder, recursive: true);
        double[] sorted = [.. Delays.Order()];
        Console.WriteLine(
            $"{rooms} rooms, {sorted.Length} strokes heard: {sorted[sorted.Length / 2]:0.00} ms at the median, "
            + $"{sorted[sorted.Length * 99 / 100]:0.0} ms at 99 %");
    }

    /// <summary>Takes four strangers to the first tee.</summary>
    async Task StartRound()
    {
        for (int playerIndex = 0; playerIndex < PlayersPerRoom; playerIndex++)
        {
            await games[playerIndex].Login();
            await games[playerIndex].NameTeam($"Team{room}x{playerIndex}");
        }
        var answer = await games[0].Ask<sGAME_ANS_ROOM_CREATE>(new sGAME_REQ_ROOM_CREATE_FRIENDLY { stageId = StageId, playHoleCnt = 1 });
        foreach (TestClient guest in games.Skip(1))
        {
            await games[0].Ask<sGAME_ANS_FRIENDLY_MODE_ROOM_INVITE>(new sGAME_REQ_FRIENDLY_MODE_ROOM_INVITE { friendVexakey = guest.Key });
            await guest.Ask<sGAME_ANS_ROOM_JOIN>(new sGAME_REQ_ROOM_JOIN { roomIndex = (ushort)answer.index });
            await guest.Ask<sGAME_ANS_ROOM_READY>(new sGAME_REQ_ROOM_READY());
        }
        await games[0].Ask<sGAME_ANS_ROOM_START>(new sGAME_REQ_ROOM_START());
    }

    async Task PlayHole()
    {
        foreach (TestClient game in games) await game.Ask<sGAME_ANS_GAME_HOLE_PLAY>(new sGAME_REQ_GAME_HOLE_PLAY());
        await Task.WhenAll(games.Select((game, playerIndex) => Task.WhenAll(MeasureDelays(game), PlayStrokes(game, playerIndex))));
        foreach (TestClient game in games) game.Dispose();
    }

    async Task PlayStrokes(TestClient game, int playerIndex)
    {
        await Task.Delay(Random.Shared.Next(1000));
        for (int stroke = 0; stroke < StrokesPerPlayer; stroke++)
        {
            for (int move = 0; move < MovesBetweenStrokes; move++)
            {
                await game.Send(new sGAME_REQ_GAME_CONTROL_PLAY());
                await Task.Delay(MoveInterval);
            }
            strikeTimes[playerIndex] = Stopwatch.GetTimestamp();
            await game.Send(new sGAME_REQ_GAME_SHOT1());
            await Task.Delay(MoveInterval);
            await game.Send(
                new sGAME_REQ_GAME_SHOT2
                {
                    shotInfo =
                    { endAreaType = (sbyte)(stroke == StrokesPerPlayer - 1 ? eTERRAIN_TYPE.HOLE : eTERRAIN_TYPE.FAIRWAY) }
                });
            await game.Send(new sGAME_REQ_GAME_SHOT_MOTION());
        }
    }

    /// <summary>Listens until the hole is over.</summary>
    async Task MeasureDelays(TestClient game)
    {
        while (await game.ReceiveNext() is var message and not sGAME_NOT_GAME_HOLE_RESULT)
            if (message is sGAME_NOT_GAME_SHOT1 shot && shot.shotPlayerVexaKey != game.Key)
                Delays.Add(Stopwatch.GetElapsedTime(strikeTimes[(shot.shotPlayerVexaKey - 1) % PlayersPerRoom]).TotalMilliseconds);
    }
}
