using System.Diagnostics;
using System.Globalization;
using System.Net;
using Plumefrolic.Server;
using Plumefrolic.Tests;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Measures the memory that a server still uses when its players have left. The players run in their own process, which ends with them;
/// each wave brings new ones. The first few are only a warm-up.
/// </summary>
static class ServerMemory
{
    public const string Argument = "--server-memory";

    const int WarmUpPlayers = 10;
    const int PlayersPerWave = 500;
    const int WaveCount = 4;

    /// <summary>Until the threads that served the crowd have ended, and their buffers are free.</summary>
    static readonly TimeSpan RestTime = TimeSpan.FromSeconds(40);

    public static async Task Measure()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-memory-").FullName;
        await using (GameServer server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db")))
        {
            int playerCount = 0;
            foreach (int players in Enumerable.Repeat(PlayersPerWave, WaveCount).Prepend(WarmUpPlayers))
            {
                await SendPlayers(server.WebUrl, playerCount + 1, players);
                playerCount += players;
                await Task.Delay(RestTime);
                double managedMegabytes = GC.GetTotalMemory(forceFullCollection: true) / 1e6, totalMegabytes = Environment.WorkingSet / 1e6;
                Console.WriteLine($"{players,3} players have left: {managedMegabytes:0.00} MB managed, {totalMegabytes:0} MB in all");
            }
        }
        Directory.Delete(folder, recursive: true);
    }

    static async Task SendPlayers(Uri web, int firstPlayer, int count)
    {
        using Process players =
            Process.Start("dotnet", [typeof(ServerMemory).Assembly.Location, Argument, $"{web}", $"{firstPlayer}", $"{count}"]);
        await players.WaitForExitAsync();
        if (players.ExitCode != 0) throw new InvalidOperationException("Some players could not finish their round.");
    }

    /// <param name="wave">The server, the first player's key, and the number of players.</param>
    public static Task PlayWave(string[] wave) =>
        Task.WhenAll(Enumerable.Range(int.Parse(wave[1], CultureInfo.InvariantCulture), int.Parse(wave[2], CultureInfo.InvariantCulture))
            .Select(number => Task.Run(() => TestClient.PlayFirstRound(new Uri(wave[0]), number))));
}
