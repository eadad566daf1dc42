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

    string Alive => Path.Combine(folder, "alive", "players.db");

    string Killed => Path.Combine(folder, "killed", "players.db");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static async Task Pay(Store store, int gold)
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
    async Task Kill(bool hasJournal)
    {
        using (var store = new Store(Alive, clock)) await Pay(store, 1);
        using (var store = new Store(Alive, clock))
        {
            clock.Now += TimeSpan.FromMinutes(20);
            await Pay(store, 2);
            if (!hasJournal) await store.Write(static _ => { });
            if (hasJournal) Keep();
        }
        if (!hasJournal) Keep();
    }

    void Keep()
    {
        foreach (string file in Directory.EnumerateFiles(Path.GetDirectoryName(Alive)!, "*", SearchOption.AllDirectories)
            .Where(static file => !file.EndsWith(".lock")))
        {
            string kept = file.Replace("alive", "killed");
            Directory.CreateDirectory(Path.GetDirectoryName(kept)!);
            File.Copy(file, kept);
        }
    }

    static void Change(string file, Action<FileStream> change)
    {
        using var stream = new FileStream(file, FileMode.Open);
        change(stream);
    }

    static void Blank(string file, float place) => Change(file, stream =>
    {
        stream.Position = (long)((stream.Length / PageSize - 1) * place) * PageSize;
        stream.Write(new byte[PageSize]);
    });

    static void Flip(string file, long place, byte bits = 1) => Change(file, stream =>
    {
        stream.Position = place;
        int old = stream.ReadByte();
        stream.Position = place;
        stream.WriteByte((byte)(old ^ bits));
    });

    /// <summary>Searches for the records, since only the database knows where it puts them.</summary>
    static void FlipIn(string file, string text)
    {
        int place = File.ReadAllBytes(file).AsSpan().LastIndexOf(System.Text.Encoding.UTF8.GetBytes(text));
        Assert.True(place > 0);
        Flip(file, place + text.Length - 1, 4);
    }

    /// <param name="max">How many accounts may be restored from the copy.</param>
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
        bool hasJournal, int max)
    {
        await Kill(hasJournal);
        switch (damage)
        {
            case "empty": File.WriteAllBytes(Killed, []); break;
            case "gone": File.Delete(Killed); break;
            case "cut": Change(Killed, static file => file.SetLength(file.Length / 2)); break;
            case "first page": Blank(Killed, 0f); break;
            case "middle page": Blank(Killed, 0.5f); break;
            case "last page": Blank(Killed, 1f); break;
            case "unknown format": Flip(Killed, 18, 8); break;
            case "a bit of a record": FlipIn(Killed, "TeamName\":\"Team7"); break;
            case "a bit of a key": FlipIn(Killed, "Wallet"); break;
            case "bits of a record":
                FlipIn(Killed, "TeamName\":\"Team7");
                FlipIn(Killed, "\"Leader");
                break;
            case "journal gone": File.Delete(Killed + "-wal"); break;
            case "journal cut": Change(Killed + "-wal", static file => file.SetLength(file.Length / 2)); break;
            case "a bit of the journal": Flip(Killed + "-wal", new FileInfo(Killed + "-wal").Length / 2); break;
        }
        clock.Now += TimeSpan.FromDays(1);
        using (var store = new Store(Killed, clock)) Check(store, max);
        using (var store = new Store(Killed, clock)) Check(store, max); // another start changes nothing more
    }

    /// <summary>In the format of servers from before records had seals, with the only copy that they kept.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_older_servers_accounts_are_migrated(bool isDamaged)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Alive)!);
        using (var old = new SqliteConnection($"Data Source={Alive};Pooling=False"))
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
        File.Copy(Alive, Alive + ".copy");
        if (isDamaged) File.WriteAllText(Alive, "These were accounts once.");
        using var store = new Store(Alive, clock);
        Assert.Equal(["Larks", "Finches"], [store.Load(1).Profile.TeamName, store.Load(2).Profile.TeamName]);
        using SqliteConnection database = store.Open();
        using SqliteCommand former = Store.Command(database, "SELECT content FROM formerLife WHERE player = 1");
        Assert.Contains("Wrens", (string)former.ExecuteScalar()!);
    }

    /// <summary>Another program may be copying it at that moment.</summary>
    [Fact]
    public async Task A_file_held_by_another_program_is_not_treated_as_damaged()
    {
        await Kill(hasJournal: false);
        using (new FileStream(Killed, FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.ThrowsAny<IOException>(() => new Store(Killed, clock));
        using (var store = new Store(Killed, clock)) Check(store, 0);
        Assert.Empty(Directory.EnumerateFiles(Path.GetDirectoryName(Killed)!, "*.damaged?"));
    }

    /// <summary>Neither start overwrites what the other one has set aside.</summary>
    [Fact]
    public async Task The_server_starts_with_what_is_left_when_the_file_and_all_backups_are_damaged()
    {
        await Kill(hasJournal: false);
        foreach (string copy in Directory.EnumerateFiles(Killed + ".copies", "*.db")) File.WriteAllText(copy, "This was a copy once.");
        foreach (string damage in (string[])["first", "second"])
        {
            File.WriteAllText(Killed, damage);
            new Store(Killed, clock).Dispose();
            foreach (string copy in Directory.EnumerateFiles(Killed + ".copies", "*.db")) File.WriteAllText(copy, "This was a copy once.");
        }
        Assert.Equal(["first", "second"], Directory.EnumerateFiles(Path.GetDirectoryName(Killed)!, "*.damaged?")
            .Order().Select(File.ReadAllText));
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 1)]
    public async Task A_record_damaged_while_the_server_runs_is_repaired_with_the_next_backup(int bits, int gold)
    {
        using var store = new Store(Alive, clock);
        await Pay(store, 1);
        await Copied(1);
        await Pay(store, 2);
        await store.Write(database => Store.Execute(database, """
            UPDATE record SET content = replace(content, '"Amounts"', $1) WHERE player = 7 AND kind = 'Wallet'
            """, bits == 1 ? "\"Amountr\"" : "\"Amzzzzz\""));
        await Copied(2);
        Assert.Equal(gold, store.Load(7).Money(eITEM_TYPE.GOLD));
        using SqliteConnection database = store.Open();
        Assert.Equal(gold == 1, Losses.Find(database, 7) is not null);
        Assert.Equal(2, store.Load(8).Money(eITEM_TYPE.GOLD));
    }

    async Task Copied(int number)
    {
        clock.Pass(TimeSpan.FromHours(1));
        string newest = Path.Combine(Alive + ".copies", $"{number:D6}.db");
        for (int tries = 0; tries < 6000 && !File.Exists(newest); tries++) await Task.Delay(10);
        Assert.True(File.Exists(newest), $"copy {number}");
    }

    [Fact]
    public async Task A_running_server_makes_hourly_backups_and_keeps_the_latest()
    {
        using var store = new Store(Alive, clock);
        for (int hour = 1; hour <= 12; hour++)
        {
            await Pay(store, hour);
            await Copied(hour);
        }
        for (int tries = 0; tries < 6000 && Count() > 8; tries++) await Task.Delay(10);
        Assert.Equal(8, Count());

        int Count() => Directory.EnumerateFiles(Alive + ".copies", "*.db").Count();
    }

    [Fact]
    public async Task An_unfinished_backup_takes_no_room_from_the_players()
    {
        using var store = new Store(Alive, clock);
        await Pay(store, 1);
        string copies = Alive + ".copies";
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(copies, "000001.db")).FullName, "held"), "");
        clock.Pass(TimeSpan.FromHours(1));
        var looked = new TaskCompletionSource();
        store.ReadInBackground(_ => looked.SetResult()); // runs in its turn, after the copy that fails
        await looked.Task;
        Assert.Empty(Directory.EnumerateFiles(copies, "*.new"));
    }

    [Fact]
    public async Task The_server_keeps_saving_without_a_place_for_backups()
    {
        using var store = new Store(Alive, clock);
        await Pay(store, 1);
        Directory.Delete(Alive + ".copies", recursive: true);
        clock.Pass(TimeSpan.FromHours(1));
        var looked = new TaskCompletionSource();
        store.ReadInBackground(_ => looked.SetResult()); // runs in its turn, after the copy that fails
        await looked.Task;
        await Pay(store, 2).WaitAsync(TimeSpan.FromSeconds(60));
        Assert.Equal(2, store.Load(Players).Money(eITEM_TYPE.GOLD));
    }

    static void Check(Store store, int max)
    {
        using SqliteConnection database = store.Open();
        int back = 0;
        for (int player = 1; player <= Players; player++)
        {
            Account account = store.Load(player);
            Assert.Equal($"Team{player}", account.Profile.TeamName);
            int gold = account.Money(eITEM_TYPE.GOLD);
            Assert.Equal(gold * 4, account.All<GEARITEM>().Count);
            var told = Losses.Find(database, player);
            Assert.Equal(gold == 1, told is not null);
            if (told is var (since, until)) Assert.InRange(until - since, TimeSpan.Zero, TimeSpan.FromMinutes(20));
            if (gold == 1) back++;
        }
        Assert.InRange(back, 0, max);
    }
}
