using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Accounts whose storage is damaged after the server was killed.</summary>
public sealed class DamageTests : IDisposable
{
    const int Players = 60, PageSize = 4096;

    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;
    readonly ManualClock clock = new();

    string LiveFile => Path.Combine(folder, "alive", "players.db");

    string CrashedFile => Path.Combine(folder, "killed", "players.db");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static async Task SetGold(Store store, int gold)
    {
        for (int player = 1; player <= Players; player++)
        {
            Account account = store.Load(player);
            account.Change<Server.Profile>(profile => profile.TeamName = $"Team{account.Key}");
            account.Change<Wallet>(wallet => wallet.Amounts[eITEM_TYPE.GOLD] = gold);
            for (int gear = 0; gear < 4; gear++) Grant.Pay(account, new Payment(eITEM_TYPE.GEAR, 1, 410031));
            await store.Save(account);
        }
    }

    /// <summary>
    /// All players have 1 gold in the backup and 2 in the file. If there is a journal, only the journal contains the second one.
    /// </summary>
    async Task CrashServer(bool hasJournal)
    {
        using (var store = new Store(LiveFile, clock)) await SetGold(store, 1);
        using (var store = new Store(LiveFile, clock))
        {
            clock.Now += TimeSpan.FromMinutes(20);
            await SetGold(store, 2);
            if (!hasJournal) await store.Write(static _ => { });
            if (hasJournal) CopyFiles();
        }
        if (!hasJournal) CopyFiles();
    }

    void CopyFiles()
    {
        foreach (string file in Directory.EnumerateFiles(Path.GetDirectoryName(LiveFile)!, "*", SearchOption.AllDirectories)
            .Where(static file => !file.EndsWith(".lock")))
        {
            string copyPath = file.Replace("alive", "killed");
            Directory.CreateDirectory(Path.GetDirectoryName(copyPath)!);
            File.Copy(file, copyPath);
        }
    }

    static void ChangeFile(string file, Action<FileStream> change)
    {
        using var stream = new FileStream(file, FileMode.Open);
        change(stream);
    }

    static void ErasePage(string file, float fraction) => ChangeFile(file, stream =>
    {
        stream.Position = (long)((stream.Length / PageSize - 1) * fraction) * PageSize;
        stream.Write(new byte[PageSize]);
    });

    static void FlipBits(string file, long position, byte bits = 1) => ChangeFile(file, stream =>
    {
        stream.Position = position;
        int old = stream.ReadByte();
        stream.Position = position;
        stream.WriteByte((byte)(old ^ bits));
    });

    /// <summary>Searches for the records, since only the database knows where it puts them.</summary>
    static void FlipBitsIn(string file, string text)
    {
        int position = File.ReadAllBytes(file).AsSpan().LastIndexOf(System.Text.Encoding.UTF8.GetBytes(text));
        Assert.True(position > 0);
        FlipBits(file, position + text.Length - 1, 4);
    }

    /// <param name="maxRestored">How many accounts may be restored from the copy.</param>
    [Theory]
    [InlineData("whole", false, 0)]
    [InlineData("whole", true, 0)]
    [InlineData("empty", false, Players)]
    [InlineData("gone", false, Players)]
    [InlineData("cut", false, Players)]
    [InlineData("first page", false, Players)]
    [InlineData("middle page", false, Players / 2)]
    [InlineData("last page", false, Players / 2)]
    [InlineData("unknown format", false, Players)]
    [InlineData("a bit of a record", false, 0)]
    [InlineData("a bit of a key", false, 0)]
    [InlineData("bits of a record", false, 1)]
    [InlineData("journal gone", true, Players)]
    [InlineData("journal cut", true, Players)]
    [InlineData("a bit of the journal", true, Players)]
    public async Task Any_damage_costs_few_accounts_only_the_time_since_the_backup_and_they_are_told(string damage,
        bool hasJournal, int maxRestored)
    {
        await CrashServer(hasJournal);
        switch (damage)
        {
            case "empty": File.WriteAllBytes(CrashedFile, []); break;
            case "gone": File.Delete(CrashedFile); break;
            case "cut": ChangeFile(CrashedFile, static file => file.SetLength(file.Length / 2)); break;
            case "first page": ErasePage(CrashedFile, 0f); break;
            case "middle page": ErasePage(CrashedFile, 0.5f); break;
            case "last page": ErasePage(CrashedFile, 1f); break;
            case "unknown format": FlipBits(CrashedFile, 18, 8); break;
            case "a bit of a record": FlipBitsIn(CrashedFile, "TeamName\":\"Team7"); break;
            case "a bit of a key": FlipBitsIn(CrashedFile, "Wallet"); break;
            case "bits of a record":
                FlipBitsIn(CrashedFile, "TeamName\":\"Team7");
                FlipBitsIn(CrashedFile, "\"Leader");
                break;
            case "journal gone": File.Delete(CrashedFile + "-wal"); break;
            case "journal cut": ChangeFile(CrashedFile + "-wal", static file => file.SetLength(file.Length / 2)); break;
            case "a bit of the journal": FlipBits(CrashedFile + "-wal", new FileInfo(CrashedFile + "-wal").Length / 2); break;
        }
        clock.Now += TimeSpan.FromDays(1);
        using (var store = new Store(CrashedFile, clock)) CheckAccounts(store, maxRestored);
        using (var store = new Store(CrashedFile, clock)) CheckAccounts(store, maxRestored); // another start changes nothing more
    }

    /// <summary>In the format of servers from before records had seals, with the only copy that they kept.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_older_servers_accounts_are_migrated(bool isDamaged)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(LiveFile)!);
        using (var old = new SqliteConnection($"Data Source={LiveFile};Pooling=False"))
        {
            old.Open();
            Store.Execute(old, """
                CREATE TABLE identity (player INTEGER PRIMARY KEY, token BLOB NOT NULL, device BLOB NOT NULL);
                CREATE TABLE record (player INTEGER, kind TEXT, id INTEGER, content TEXT NOT NULL, PRIMARY KEY (player, kind, id)) WITHOUT ROWID;
                CREATE TABLE discarded (player INTEGER, kind TEXT, id INTEGER, content TEXT NOT NULL, PRIMARY KEY (player, kind, id)) WITHOUT ROWID;
                INSERT INTO identity VALUES (1, x'01', x'02');
                INSERT INTO record VALUES (1, 'Profile', 0, '{"TeamName":"Larks"}'), (2, 'Profile', 0, '{"TeamName":"Finches"}');
                INSERT INTO discarded VALUES (1, 'Profile', 0, '{"TeamName":"Wrens"}');
                """);
        }
        File.Copy(LiveFile, LiveFile + ".copy");
        if (isDamaged) File.WriteAllText(LiveFile, "These were accounts once.");
        using var store = new Store(LiveFile, clock);
        Assert.Equal(["Larks", "Finches"], [store.Load(1).Profile.TeamName, store.Load(2).Profile.TeamName]);
        using SqliteConnection database = store.Open();
        using SqliteCommand formerCommand = Store.CreateCommand(database, "SELECT content FROM formerLife WHERE player = 1");
        Assert.Contains("Wrens", (string)formerCommand.ExecuteScalar()!);
    }

    /// <summary>Another program may be copying it at that moment.</summary>
    [Fact]
    public async Task A_file_held_by_another_program_is_not_treated_as_damaged()
    {
        await CrashServer(hasJournal: false);
        using (new FileStream(CrashedFile, FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.ThrowsAny<IOException>(() => new Store(CrashedFile, clock));
        using (var store = new Store(CrashedFile, clock)) CheckAccounts(store, 0);
        Assert.Empty(Directory.EnumerateFiles(Path.GetDirectoryName(CrashedFile)!, "*.damaged?"));
    }

    /// <summary>Neither start overwrites what the other one has set aside.</summary>
    [Fact]
    public async Task The_server_starts_with_what_is_left_when_the_file_and_all_backups_are_damaged()
    {
        await CrashServer(hasJournal: false);
        foreach (string copy in Directory.EnumerateFiles(CrashedFile + ".copies", "*.db")) File.WriteAllText(copy, "This was a copy once.");
        foreach (string damage in (string[])["first", "second"])
        {
            File.WriteAllText(CrashedFile, damage);
            new Store(CrashedFile, clock).Dispose();
            foreach (string copy in Directory.EnumerateFiles(CrashedFile + ".copies", "*.db"))
                File.WriteAllText(copy, "This was a copy once.");
        }
        Assert.Equal(["first", "second"], Directory.EnumerateFiles(Path.GetDirectoryName(CrashedFile)!, "*.damaged?")
            .Order().Select(File.ReadAllText));
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 1)]
    public async Task A_record_damaged_while_the_server_runs_is_repaired_with_the_next_backup(int bits, int gold)
    {
        using var store = new Store(LiveFile, clock);
        await SetGold(store, 1);
        await WaitForCopy(1);
        await SetGold(store, 2);
        await store.Write(database => Store.Execute(database, """
            UPDATE record SET content = replace(content, '"Amounts"', $1) WHERE player = 7 AND kind = 'Wallet'
            """, bits == 1 ? "\"Amountr\"" : "\"Amzzzzz\""));
        await WaitForCopy(2);
        Assert.Equal(gold, store.Load(7).Money(eITEM_TYPE.GOLD));
        using SqliteConnection database = store.Open();
        Assert.Equal(gold == 1, Losses.Find(database, 7) is not null);
        Assert.Equal(2, store.Load(8).Money(eITEM_TYPE.GOLD));
    }

    async Task WaitForCopy(int number)
    {
        clock.Advance(TimeSpan.FromHours(1));
        string copyPath = Path.Combine(LiveFile + ".copies", $"{number:D6}.db");
        for (int attempts = 0; attempts < 6000 && !File.Exists(copyPath); attempts++) await Task.Delay(10);
        Assert.True(File.Exists(copyPath), $"copy {number}");
    }

    [Fact]
    public async Task A_running_server_makes_hourly_backups_and_keeps_the_latest()
    {
        using var store = new Store(LiveFile, clock);
        for (int hour = 1; hour <= 12; hour++)
        {
            await SetGold(store, hour);
            await WaitForCopy(hour);
        }
        for (int attempts = 0; attempts < 6000 && Count() > 8; attempts++) await Task.Delay(10);
        Assert.Equal(8, Count());

        int Count() => Directory.EnumerateFiles(LiveFile + ".copies", "*.db").Count();
    }

    [Fact]
    public async Task New_players_survive_damage_before_the_first_hourly_backup()
    {
        using (var store = new Store(LiveFile, clock))
        {
            await SetGold(store, 1);
            clock.Advance(TimeSpan.FromMinutes(1));
        }
        File.WriteAllText(LiveFile, "These were accounts once.");
        using var restored = new Store(LiveFile, clock);
        Assert.Equal(1, restored.Load(7).Money(eITEM_TYPE.GOLD));
    }

    [Fact]
    public async Task An_unfinished_backup_takes_no_room_from_the_players()
    {
        using var store = new Store(LiveFile, clock);
        await SetGold(store, 1);
        string copies = LiveFile + ".copies";
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(copies, "000001.db")).FullName, "held"), "");
        clock.Advance(TimeSpan.FromHours(1));
        var copyAttempt = new TaskCompletionSource();
        store.ReadInBackground(_ => copyAttempt.SetResult()); // runs in its turn, after the copy that fails
        await copyAttempt.Task;
        Assert.Empty(Directory.EnumerateFiles(copies, "*.new"));
    }

    [Fact]
    public async Task The_server_keeps_saving_without_a_place_for_backups()
    {
        using var store = new Store(LiveFile, clock);
        await SetGold(store, 1);
        Directory.Delete(LiveFile + ".copies", recursive: true);
        clock.Advance(TimeSpan.FromHours(1));
        var copyAttempt = new TaskCompletionSource();
        store.ReadInBackground(_ => copyAttempt.SetResult()); // runs in its turn, after the copy that fails
        await copyAttempt.Task;
        await SetGold(store, 2).WaitAsync(TimeSpan.FromSeconds(60));
        Assert.Equal(2, store.Load(Players).Money(eITEM_TYPE.GOLD));
    }

    static void CheckAccounts(Store store, int maxRestored)
    {
        using SqliteConnection database = store.Open();
        int restoredCount = 0;
        for (int player = 1; player <= Players; player++)
        {
            Account account = store.Load(player);
            Assert.Equal($"Team{player}", account.Profile.TeamName);
            int gold = account.Money(eITEM_TYPE.GOLD);
            Assert.Equal(gold * 4, account.All<GEARITEM>().Count);
            var loss = Losses.Find(database, player);
            Assert.Equal(gold == 1, loss is not null);
            if (loss is var (since, until)) Assert.InRange(until - since, TimeSpan.Zero, TimeSpan.FromMinutes(20));
            if (gold == 1) restoredCount++;
        }
        Assert.InRange(restoredCount, 0, maxRestored);
    }
}
