using System.Globalization;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Checks the account database before the server opens it. If it is damaged, missing or older than its newest copy, a new one is built from
/// the copy and everything that is intact in the file. The old file is set aside unchanged, and never overwritten.
/// </summary>
sealed class Restorer(string file, Copies copies)
{
    const string NamedProfiles = """
        SELECT player, lower(json_extract(content, '$.TeamName')), content FROM record WHERE kind = 'Profile'
            AND json_extract(content, '$.TeamName') <> ''
        """;

    const int FormatOffset = 18, NewestFormat = 2;

    static readonly string[] Parts = ["", "-wal", "-shm"];

    /// <summary>The codes with which Windows, Linux and macOS report that another program has locked a file, or a part of it.</summary>
    static readonly int[] FileInUseErrors = [unchecked((int)0x80070020), unchecked((int)0x80070021), 11, 35];

    /// <summary>Only a finished file has this name, so nothing is lost if the server is killed before.</summary>
    string FinishedFile => file + ".restored";

    public void Run()
    {
        InstallFinishedFile();
        bool exists = new FileInfo(file) is { Exists: true, Length: > 0 };
        if (!exists && !copies.HasCopies) return; // the very first start
        if (exists && IsWritable() && DatabaseIntegrity.IsIntact(file, out StoreState state))
        {
            if (copies.FindNewest(state) is { } newer) BuildFile(newer, canSalvage: false);
        }
        else
        {
            BuildFile(copies.FindNewest(), canSalvage: exists);
        }
        InstallFinishedFile();
    }

    /// <summary>Whether the file can be written: the database only reads formats that are newer than it knows.</summary>
    /// <exception cref="UnauthorizedAccessException">The file belongs to another user, which is no damage.</exception>
    /// <exception cref="IOException">Another program is using the file, which is no damage either.</exception>
    bool IsWritable()
    {
        try
        {
            using FileStream stream = File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
            stream.Position = FormatOffset;
            return stream.ReadByte() is >= 1 and <= NewestFormat;
        }
        catch (IOException exception) when (!FileInUseErrors.Contains(exception.HResult))
        {
            return false;
        }
    }

    /// <param name="canSalvage">Whether the file may contain something newer than the copy.</param>
    void BuildFile((string Path, StoreState State)? copy, bool canSalvage)
    {
        string newFile = file + ".restoring";
        foreach (string part in (string[])["", "-journal"]) File.Delete(newFile + part);
        if (copy is { } intactCopy) File.Copy(intactCopy.Path, newFile);
        using (var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = newFile, Pooling = false }.ToString()))
        {
            database.Open();
            Store.Prepare(database);
            Store.Execute(database, "DROP INDEX team"); // duplicate names are resolved at the end
            using SqliteTransaction transaction = database.BeginTransaction();
            StoreState state = copy?.State ?? default;
            IReadOnlySet<long> recovered = canSalvage ? SalvageAccounts(database, state) : new HashSet<long>();
            int lost = Losses.Add(database, copies, state, recovered);
            ResolveNameConflicts(database, recovered);
            transaction.Commit();
            string source = copy is null ? "There is no intact backup"
                : $"The backup of {state.LastChange.ToString("u", CultureInfo.InvariantCulture)} replaces it";
            Console.Error.WriteLine(
                $"{file} is damaged or missing. {source}. {recovered.Count} accounts were recovered; "
                + $"{lost} players have lost their latest changes.");
        }
        File.Move(newFile, FinishedFile, overwrite: true);
    }

    IReadOnlySet<long> SalvageAccounts(SqliteConnection restored, StoreState state)
    {
        try
        {
            using SqliteConnection damaged = DatabaseIntegrity.OpenReadOnly(file);
            return new Salvage(damaged, restored).Run(copies.SavesSince(state).Select(static save => save.Player));
        }
        catch (SqliteException exception) when (DatabaseIntegrity.IsDamage(exception))
        {
            return new HashSet<long>();
        }
    }

    /// <summary>
    /// Resolves duplicate team names: a name may have been taken after its earlier owner had changed it. The player whose account comes
    /// from the copy must choose a new one.
    /// </summary>
    static void ResolveNameConflicts(SqliteConnection database, IReadOnlySet<long> recovered)
    {
        var profiles = new List<(long Player, string Name, string Content)>();
        using (SqliteCommand select = Store.CreateCommand(database, NamedProfiles))
        using (SqliteDataReader rows = select.ExecuteReader())
            while (rows.Read()) profiles.Add((rows.GetInt64(0), rows.GetString(1), rows.GetString(2)));
        var names = new HashSet<string>();
        foreach ((long player, string name, string content) in profiles.OrderBy(profile => !recovered.Contains(profile.Player)))
        {
            if (names.Add(name)) continue;
            JsonNode profile = JsonNode.Parse(content)!;
            profile[nameof(Profile.TeamName)] = "";
            Store.Save(database, player, new StoredRecord(nameof(Profile), 0, profile.ToJsonString()));
        }
    }

    /// <summary>Moves the current file aside under an unused name, and puts the restored one in its place.</summary>
    void InstallFinishedFile()
    {
        if (!File.Exists(FinishedFile)) return;
        string damagedName = Enumerable.Range(1, int.MaxValue).Select(number => $"{file}.damaged{number}")
            .First(static name => !Parts.Any(part => File.Exists(name + part)));
        foreach (string part in Parts)
            if (File.Exists(file + part)) File.Move(file + part, damagedName + part);
        File.Move(FinishedFile, file);
    }
}
