/*
 * Runs four experiments on the account store, one after the other, and prints the results of each.
 * The databases lie in subfolders of one temporary folder, which is deleted only once all four
 * have finished. AddAccount fills a database with values that follow from the player's number, and
 * CountDamagedAccounts later compares what it loads with the same values, so the two must change
 * together. A store can make a copy of its database when it starts, so the order in which stores
 * are opened, filled and closed decides what a copy contains.
 */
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

    /// <summary>
    /// ChangeBits aims its first 100 bits at the first 100 bytes, so the "quarter" in its printed
    /// result only holds for 400 bits.
    /// </summary>
    const int AccountCount = 20_000, ChangedBitCount = 400, KillCount = 40;

    /// <summary>
    /// Argument is a constant, so reading it doesn't create this folder; the first use of a path
    /// does.
    /// </summary>
    static readonly string Folder = Directory.CreateTempSubdirectory("plumefrolic-store-").FullName;

    static string GetDatabasePath(string name) => Path.Combine(Folder, name, "players.db");

    public static async Task Run()
    {
        await MeasureWithStrangers();
        await MeasureStart();
        await ChangeBits();
        await KillServers();
        Directory.Delete(Folder, recursive: true);
    }

    static async Task MeasureWithStrangers()
    {
        using var store = new Store(GetDatabasePath("strangers"));
        var identities = new Identities(store, TimeProvider.System);
        foreach (int streamCount in (int[])[0, 256])
        {
            using var cancellation = new CancellationTokenSource();
            int strangerCount = 0;
            // The array is built at once, so all streams are queued before the first wait is
            // measured. Stream 3 admits players 3000000, 3000001 and so on, which keeps the
            // streams apart from each other and from account 1. Without streams, the first pass
            // gives the times to compare with.
            Task[] crowd = [.. Enumerable.Range(1, streamCount).Select(stream => Task.Run(async () =>
            {
                for (long player = stream * 1_000_000L; !cancellation.IsCancellationRequested; player++,
                    Interlocked.Increment(ref strangerCount))
                    await identities.Admit(player, "token", 7);
            }))];
            var waits = new List<double>();
            for (int i = 0; i < 300; i++)
            {
                Account account = store.Load(1);
                Grant.Pay(account, new Payment(eITEM_TYPE.GOLD, 1));
                long startTime = Stopwatch.GetTimestamp();
                await store.Save(account);
                waits.Add(Stopwatch.GetElapsedTime(startTime).TotalMilliseconds);
            }
            // Streams look at the cancellation only between two admissions. Waiting for them makes
            // the count final before it is printed, and ensures that none uses the store after it
            // is disposed.
            await cancellation.CancelAsync();
            await Task.WhenAll(crowd);
            // Sorting turns indices into ranks: of 300 waits, index 150 is the median, and only
            // two waits come after index 297.
            waits.Sort();
            Console.WriteLine(
                $"With {strangerCount} strangers coming in {waits.Sum() / 1000:0.0} s, storing takes {waits[150]:0.0} ms at the median, "
                + $"{waits[297]:0.0} ms at 99 %");
        }
    }

    static async Task MeasureStart()
    {
        using (var store = new Store(GetDatabasePath("crowd")))
            await store.Write(static database =>
            {
                for (int player = 1; player <= AccountCount; player++) AddAccount(database, player);
            });
        // The first start follows the writing of all accounts and makes a copy, while the second
        // finds nothing new. Both times include closing the store.
        for (int start = 0; start < 2; start++)
        {
            long startTime = Stopwatch.GetTimestamp();
            new Store(GetDatabasePath("crowd")).Dispose();
            Console.WriteLine(
                $"{AccountCount} accounts, {new FileInfo(GetDatabasePath("crowd")).Length >> 20} MB: "
                + $"a start {(start == 0 ? "with a copy" : "without changes")} takes {Stopwatch.GetElapsedTime(startTime).TotalSeconds:0.0} s");
        }
    }

    /// <summary>
    /// Gold equals the player's number, so player 57 with 56 gold counts as damaged, and so does
    /// one who got another player's account.
    /// </summary>
    static void AddAccount(SqliteConnection database, int player)
    {
        var account = new Account(player, []);
        account.Change<Server.Profile>(profile => profile.TeamName = $"Team{player}");
        Grant.Pay(account, new Payment(eITEM_TYPE.GOLD, player), new Payment(eITEM_TYPE.GEAR, 12, 410031));
        foreach (StoredRecord record in account.TakeChanges()) Store.Save(database, player, record);
    }

    /// <summary>Every player's gold is known, so any change is noticed.</summary>
    static int CountDamagedAccounts(Store store, int players) => Enumerable.Range(1, players).Count(player =>
        store.Load(player) is var account && (account.Profile.TeamName != $"Team{player}" || account.Money(eITEM_TYPE.GOLD) != player
            || account.All<GEARITEM>().Count != 12));

    /// <summary>
    /// The accounts are written after the second opening, so they are in the database but not in
    /// the copy. A caller that needs them in a copy must open the store once more, as KillServers
    /// does.
    /// </summary>
    static async Task CreateAccounts(string name, int players)
    {
        using (new Store(GetDatabasePath(name))) { } // makes a copy without any players
        using var store = new Store(GetDatabasePath(name));
        await store.Write(database =>
        {
            for (int player = 1; player <= players; player++) AddAccount(database, player);
        });
    }

    static async Task ChangeBits()
    {
        const int PlayerCount = 200;
        await CreateAccounts("bits", PlayerCount);
        byte[] originalBytes = await File.ReadAllBytesAsync(GetDatabasePath("bits"));
        var random = new Random(5);
        int startCount = 0, damagedAccounts = 0, undamagedStarts = 0;
        TextWriter errorOutput = Console.Error;
        for (int i = 0; i < ChangedBitCount; i++)
        {
            string file = GetDatabasePath($"bits{i}");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            byte[] changedBytes = [.. originalBytes];
            // The first 100 rounds hit bytes 0 to 99 once each, later ones any byte of the file.
            // XOR with a single set bit flips just that bit: a shift by 3 gives 8 and flips bit 3.
            // The fixed seed repeats the same sequence of choices in each run.
            changedBytes[i < 100 ? i : random.Next(changedBytes.Length)] ^= (byte)(1 << random.Next(8));
            await File.WriteAllBytesAsync(file, changedBytes);
            Console.SetError(TextWriter.Null);
            try
            {
                using var store = new Store(file);
                int lostAccounts = CountDamagedAccounts(store, PlayerCount);
                damagedAccounts += lostAccounts;
                if (lostAccounts == 0) undamagedStarts++;
                // Reached only if the store opens and all accounts can be read. Otherwise the
                // bit's message is printed, and its accounts aren't added to the lost ones.
                startCount++;
            }
            catch (Exception exception)
            {
                Console.WriteLine($"Bit {i}: {exception.Message}");
            }
            Console.SetError(errorOutput);
            Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
        }
        Console.WriteLine(
            $"{ChangedBitCount} single bits changed, a quarter of them in the first 100 bytes, without any copy: {startCount} starts, "
            + $"{undamagedStarts} without any loss, {damagedAccounts} of {ChangedBitCount * PlayerCount} accounts lost");
    }

    static async Task KillServers()
    {
        const int PlayerCount = 200;
        await CreateAccounts("killed", PlayerCount);
        string file = GetDatabasePath("killed");
        // Opens the filled database once more to get a copy with the accounts, because the first
        // round already overwrites the file.
        using (new Store(file)) { }
        var random = new Random(5);
        for (int kill = 0; kill < KillCount; kill++)
        {
            // Rounds 0, 2, 4 and so on destroy the file; the others start with whatever the killed
            // server left. A file that is missing after a kill stays missing, so that the next
            // server has to cope with that too.
            if (kill % 2 == 0 && File.Exists(file)) File.WriteAllText(file, "These were accounts once.");
            using var server =
                Process.Start(new ProcessStartInfo("dotnet",
                    [Path.Combine(AppContext.BaseDirectory, "Server.dll"), "--listen", "127.0.0.1:0", "--data", file])
                {
                    RedirectStandardOutput = true, RedirectStandardError = true,
                })!;
            // Waits 200 to 1499 ms, so that the kills hit different moments of the start.
            await Task.Delay(random.Next(200, 1500));
            server.Kill();
            // The old process must be gone before the next round writes to the file or starts
            // another server on it.
            await server.WaitForExitAsync();
        }
        // This last start has to repair whatever the final kill left before the accounts are
        // counted.
        using var store = new Store(file);
        Console.WriteLine(
            $"{KillCount} servers killed while they started, every second one with a damaged file: "
            + $"{CountDamagedAccounts(store, PlayerCount)} of {PlayerCount} accounts lost");
    }
}
