using System.Diagnostics;
using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Tests the account database: how long a player waits while many strangers connect, how long the server takes to start with many accounts,
/// what single changed bits cost, and whether anything is lost when servers are killed while they repair a damaged file.
/// </summary>
static class StoreSurvey
{
    public const string Argument = "--store";

    const int Accounts = 20_000, Bits = 400, Kills = 40;

    static readonly string Folder = Directory.CreateTempSubdirectory("plumefrolic-store-").FullName;

    static string FileAt(string name) => Path.Combine(Folder, name, "players.db");

    public static async Task Run()
    {
        await Strangers();
        await Crowd();
        await ChangeBits();
        await KillAtStart();
        Directory.Delete(Folder, recursive: true);
    }

    static async Task Strangers()
    {
        using var store = new Store(FileAt("strangers"));
        var identities = new Identities(store, TimeProvider.System);
        foreach (int streams in (int[])[0, 256])
        {
            using var ending = new CancellationTokenSource();
            int came = 0;
            Task[] crowd = [.. Enumerable.Range(1, streams).Select(stream => Task.Run(async () =>
            {
                for (long player = stream * 1_000_000L; !ending.IsCancellationRequested; player++, Interlocked.Increment(ref came))
                    await identities.Admit(player, "token", 7);
            }))];
            var waits = new List<double>();
            for (int i = 0; i < 300; i++)
            {
                Account account = store.Load(1);
                Grant.Pay(account, new Payment(eITEM_TYPE.GOLD, 1));
                long begun = Stopwatch.GetTimestamp();
                await store.Save(account);
                waits.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
            }
            await ending.CancelAsync();
            await Task.WhenAll(crowd);
            waits.Sort();
            Console.WriteLine(
                $"With {came} strangers coming in {waits.Sum() / 1000:0.0} s, storing takes {waits[150]:0.0} ms at the median, "
                + $"{waits[297]:0.0} ms at 99 %");
        }
    }

    static async Task Crowd()
    {
        using (var store = new Store(FileAt("crowd")))
            await store.Write(static database =>
            {
                for (int player = 1; player <= Accounts; player++) Fill(database, player);
            });
        for (int start = 0; start < 2; start++)
        {
            long begun = Stopwatch.GetTimestamp();
            new Store(FileAt("crowd")).Dispose();
            Console.WriteLine(
                $"{Accounts} accounts, {new FileInfo(FileAt("crowd")).Length >> 20} MB: "
                + $"a start {(start == 0 ? "with a copy" : "without changes")} takes {Stopwatch.GetElapsedTime(begun).TotalSeconds:0.0} s");
        }
    }

    static void Fill(SqliteConnection database, int player)
    {
        var account = new Account(player, []);
        account.Change<Server.Profile>(profile => profile.TeamName = $"Team{player}");
        Grant.Pay(account, new Payment(eITEM_TYPE.GOLD, player), new Payment(eITEM_TYPE.GEAR, 12, 410031));
        foreach (StoredRecord record in account.TakeChanges()) Store.Save(database, player, record);
    }

    /// <summary>Every player's gold is known, so any change is noticed.</summary>
    static int CountWrong(Store store, int players) => Enumerable.Range(1, players).Count(player =>
        store.Load(player) is var account && (account.Profile.TeamName != $"Team{player}" || account.Money(eITEM_TYPE.GOLD) != player
            || account.All<GEARITEM>().Count != 12));

    static async Task Prepare(string name, int players)
    {
        using (new Store(FileAt(name))) { } // makes a copy without any players
        using var store = new Store(FileAt(name));
        await store.Write(database =>
        {
            for (int player = 1; player <= players; player++) Fill(database, player);
        });
    }

    static async Task ChangeBits()
    {
        const int Players = 200;
        await Prepare("bits", Players);
        byte[] whole = await File.ReadAllBytesAsync(FileAt("bits"));
        var random = new Random(5);
        int starts = 0, wrong = 0, untouched = 0;
        TextWriter told = Console.Error;
        for (int i = 0; i < Bits; i++)
        {
            string file = FileAt($"bits{i}");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            byte[] changed = [.. whole];
            changed[i < 100 ? i : random.Next(changed.Length)] ^= (byte)(1 << random.Next(8));
            await File.WriteAllBytesAsync(file, changed);
            Console.SetError(TextWriter.Null);
            try
            {
                using var store = new Store(file);
                int lost = CountWrong(store, Players);
                wrong += lost;
                if (lost == 0) untouched++;
                starts++;
            }
            catch (Exception exception)
            {
                Console.WriteLine($"Bit {i}: {exception.Message}");
            }
            Console.SetError(told);
            Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
        }
        Console.WriteLine(
            $"{Bits} single bits changed, a quarter of them in the first 100 bytes, without any copy: {starts} starts, "
            + $"{untouched} without any loss, {wrong} of {Bits * Players} accounts lost");
    }

    static async Task KillAtStart()
    {
        const int Players = 200;
        await Prepare("killed", Players);
        string file = FileAt("killed");
        using (new Store(file)) { }
        var random = new Random(5);
        for (int kill = 0; kill < Kills; kill++)
        {
            if (kill % 2 == 0 && File.Exists(file)) File.WriteAllText(file, "These were accounts once.");
            using var server =
                Process.Start(new ProcessStartInfo("dotnet",
                    [Path.Combine(AppContext.BaseDirectory, "Server.dll"), "--listen", "127.0.0.1:0", "--data", file])
                {
                    RedirectStandardOutput = true, RedirectStandardError = true,
                })!;
            await Task.Delay(random.Next(200, 1500));
            server.Kill();
            await server.WaitForExitAsync();
        }
        using var store = new Store(file);
        Console.WriteLine(
            $"{Kills} servers killed while they started, every second one with a damaged file: "
            + $"{CountWrong(store, Players)} of {Players} accounts lost");
    }
}
