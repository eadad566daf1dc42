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

    const int Players = 500, LinesASecond = 20, Seconds = 15, Channel = 40001;

    public static async Task Run()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-chat-").FullName;
        await using (GameServer server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db")))
        {
            Talker[] talkers = await Task.WhenAll(Enumerable.Range(1, Players).Select(number => Task.Run(() => Join(server.Web, number))));
            List<double>[] waits = [.. talkers.Select(static _ => new List<double>())];
            Task[] reading = [.. talkers.Select((talker, i) => Task.Run(() => Read(talker, waits[i])))];
            var watch = Stopwatch.StartNew();
            for (int line = 0; line < Seconds * LinesASecond; line++)
            {
                TimeSpan due = TimeSpan.FromSeconds((double)line / LinesASecond) - watch.Elapsed;
                if (due > TimeSpan.Zero) await Task.Delay(due);
                Talker speaker = talkers[line % Players];
                await speaker.Send(speaker.Request(ChatPacket.PACKET_ID_USER_CHAT_REQ).Text(Talker.Line($"{Stopwatch.GetTimestamp()}")));
            }
            await Task.WhenAll(reading).WaitAsync(TimeSpan.FromSeconds(30));
            double[] all = [.. waits.SelectMany(static own => own).Order()];
            double[] last = [.. Enumerable.Range(0, Seconds * LinesASecond).Select(line => waits.Max(own => own[line])).Order()];
            Console.WriteLine(
                $"{Players} players, {all.Length} lines read: median {all[all.Length / 2]:0.0} ms, "
                + $"99 of 100 in {all[all.Length * 99 / 100]:0.0} ms; "
                + $"until the last one has it: median {last[last.Length / 2]:0.0} ms");
            foreach (Talker talker in talkers) talker.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }

    static async Task<Talker> Join(Uri web, int number)
    {
        using var player = new TestClient(web, number);
        await player.Login();
        await player.NameTeam($"Team{number}");
        var talker = new Talker(web, number, player.SecurityKey);
        await talker.Enter(Channel);
        return talker;
    }

    static async Task Read(Talker talker, List<double> waits)
    {
        while (waits.Count < Seconds * LinesASecond)
        {
            JsonNode line = await talker.HearLine();
            if (long.TryParse((string)line["msg"]!, CultureInfo.InvariantCulture, out long sent))
                waits.Add(Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
        }
    }
}
