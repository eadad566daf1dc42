using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Text.Json.Nodes;
using NetMessage;
using Plumefrolic.Server;
using Plumefrolic.Tests;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// A full channel: measures how long it takes until everybody has read a line. The server and the players share the machine.
/// </summary>
static class ChatSurvey
{
    public const string Argument = "--chat";

    const int PlayerCount = 500, LinesPerSecond = 20, DurationSeconds = 15, ChannelId = 40001;

    public static async Task Run()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-chat-").FullName;
        await using (GameServer server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db")))
        {
            TestChatClient[] talkers = await Task.WhenAll(Enumerable.Range(1,
                PlayerCount).Select(number => Task.Run(() => Join(server.WebUrl, number))));
            List<double>[] waitsOfPlayers = [.. talkers.Select(static _ => new List<double>())];
            Task[] reading = [.. talkers.Select((talker, i) => Task.Run(() => Read(talker, waitsOfPlayers[i])))];
            var watch = Stopwatch.StartNew();
            for (int line = 0; line < DurationSeconds * LinesPerSecond; line++)
            {
                TimeSpan delay = TimeSpan.FromSeconds((double)line / LinesPerSecond) - watch.Elapsed;
                if (delay > TimeSpan.Zero) await Task.Delay(delay);
                TestChatClient speaker = talkers[line % PlayerCount];
                await speaker.Send(speaker.BeginRequest(ChatPacket.PACKET_ID_USER_CHAT_REQ)
                    .Text(TestChatClient.BuildLine($"{Stopwatch.GetTimestamp()}")));
            }
            await Task.WhenAll(reading).WaitAsync(TimeSpan.FromSeconds(30));
            double[] allWaits = [.. waitsOfPlayers.SelectMany(static playerWaits => playerWaits).Order()];
            double[] lastWaits = [.. Enumerable.Range(0,
                DurationSeconds * LinesPerSecond).Select(line => waitsOfPlayers.Max(playerWaits => playerWaits[line])).Order()];
            Console.WriteLine(
                $"{PlayerCount} players, {allWaits.Length} lines read: median {allWaits[allWaits.Length / 2]:0.0} ms, "
                + $"99 of 100 in {allWaits[allWaits.Length * 99 / 100]:0.0} ms; "
                + $"until the last one has it: median {lastWaits[lastWaits.Length / 2]:0.0} ms");
            foreach (TestChatClient talker in talkers) talker.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }

    static async Task<TestChatClient> Join(Uri web, int number)
    {
        using var player = new TestClient(web, number);
        await player.Login();
        await player.NameTeam($"Team{number}");
        var talker = new TestChatClient(web, number, player.SecurityKey);
        await talker.Connect(ChannelId);
        return talker;
    }

    static async Task Read(TestChatClient talker, List<double> playerWaits)
    {
        while (playerWaits.Count < DurationSeconds * LinesPerSecond)
        {
            JsonNode line = await talker.ReceiveLine();
            if (long.TryParse((string)line["msg"]!, CultureInfo.InvariantCulture, out long sendTime))
                playerWaits.Add(Stopwatch.GetElapsedTime(sendTime).TotalMilliseconds);
        }
    }
}
