using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Complete copies of the database in a folder beside it, and logs of the players for whom something was stored after each copy. Copies are
/// numbered, because clocks may be wrong.
/// </summary>
sealed class Copies
{
    const int MaxCopies = 8;

    readonly string file, folder;

    public Copies(string file)
    {
        (this.file, folder) = (file, Path.GetFullPath(file + ".copies")); // drives are only found by an absolute path
        Directory.CreateDirectory(folder);
        string single = file + ".copy"; // the only copy that older servers kept
        if (File.Exists(single)) File.Move(single, GetPath(0), overwrite: true);
    }

    string GetPath(int number) => Path.Combine(folder, $"{number:D6}.db");

    string GetLog(int number) => Path.Combine(folder, $"{number:D6}.log");

    int[] Numbers(string kind) => [.. Directory.EnumerateFiles(folder, $"*{kind}")
        .Select(static path => int.TryParse(Path.GetFileNameWithoutExtension(path), NumberStyles.None, CultureInfo.InvariantCulture,
            out int number) ? number : -1)
        .Where(static number => number >= 0).OrderDescending()];

    int NextNumber => Numbers(".db").FirstOrDefault(-1) + 1;

    public bool HasCopies => Numbers(".db").Length > 0;

    /// <summary>Whether the newest copy contains everything that a file contains.</summary>
    public bool ContainsAll(StoreState state) => Numbers(".db") is [var newest, ..] && DatabaseIntegrity.GetState(GetPath(newest)) == state;

    /// <param name="databaseState">Only copies of the same database with more changes than this are considered; null for all
    /// copies.</param>
    /// <returns>The newest copy that is intact.</returns>
    public (string Path, StoreState State)? FindNewest(StoreState? databaseState = null)
    {
        foreach (string copy in Numbers(".db").Select(GetPath))
        {
            if (databaseState is { } file
                && !(DatabaseIntegrity.GetState(copy) is var copyState && copyState.StoreId == file.StoreId
                    && copyState.ChangeCount > file.ChangeCount))
                continue;
            if (DatabaseIntegrity.IsIntact(copy, out StoreState state)) return (copy, state);
        }
        return null;
    }

    /// <summary>The last log entry of each player for whom something was stored after the given state.</summary>
    public IEnumerable<SaveLog.Entry> SavesSince(StoreState state) =>
        Numbers(".log").SelectMany(number => SaveLog.Read(GetLog(number), state.StoreId))
        .Where(entry => entry.Writes > state.ChangeCount).GroupBy(static entry => entry.Player)
        .Select(static saves => saves.MaxBy(static save => save.Writes));

    /// <summary>Starts the log of everything that is stored until the next copy.</summary>
    public SaveLog BeginLog(long store) => new(GetLog(NextNumber), store);

    /// <summary>Makes a copy while writing continues. It only counts when it is complete and on the disk.</summary>
    /// <returns>Whether there is a new copy.</returns>
    public bool CreateCopy(SqliteConnection database)
    {
        string copy = GetPath(NextNumber), newCopy = copy + ".new";
        try
        {
            if (!HasRoom) throw new IOException("the disk is nearly full");
            File.Delete(newCopy);
            Store.Execute(database, "VACUUM INTO $1", newCopy);
            using (FileStream stream = File.OpenWrite(newCopy)) stream.Flush(flushToDisk: true);
            if (!DatabaseIntegrity.IsIntact(newCopy, out _)) throw new IOException("the copy is damaged");
            File.Move(newCopy, copy);
            foreach (int oldNumber in Numbers(".db").Skip(MaxCopies)) File.Delete(GetPath(oldNumber));
            int oldest = Numbers(".db")[^1];
            foreach (int oldNumber in Numbers(".log").Where(log => log < oldest)) File.Delete(GetLog(oldNumber));
            return true;
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{file} can't be backed up: {exception.Message}");
            DeleteUnfinished(newCopy);
            return false;
        }
    }

    /// <summary>The players need the last room on the disk. The free space of a network folder is unknown.</summary>
    bool HasRoom =>
        folder.StartsWith(@"\\", StringComparison.Ordinal) || new DriveInfo(folder).AvailableFreeSpace > 2 * new FileInfo(file).Length;

    /// <summary>Deletes an unfinished copy, which may have taken the last room on the disk.</summary>
    static void DeleteUnfinished(string unfinishedCopy)
    {
        try
        {
            foreach (string part in (string[])["", "-journal"]) File.Delete(unfinishedCopy + part);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{unfinishedCopy} can't be deleted: {exception.Message}");
        }
    }
}
