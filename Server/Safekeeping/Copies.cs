using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Whole copies of the database, in a folder beside it, and with each the notes of who has stored something since. Their numbers tell which
/// is newer, for clocks may be wrong.
/// </summary>
sealed class Copies
{
    const int Kept = 8;

    readonly string file, folder;

    public Copies(string file)
    {
        (this.file, folder) = (file, Path.GetFullPath(file + ".copies")); // a drive is only found by a whole path
        Directory.CreateDirectory(folder);
        string single = file + ".copy"; // servers used to keep only this one
        if (File.Exists(single)) File.Move(single, PathOf(0), overwrite: true);
    }

    string PathOf(int number) => Path.Combine(folder, $"{number:D6}.db");

    string LogOf(int number) => Path.Combine(folder, $"{number:D6}.log");

    int[] Numbers(string kind) => [.. Directory.EnumerateFiles(folder, $"*{kind}")
        .Select(static path => int.TryParse(Path.GetFileNameWithoutExtension(path), NumberStyles.None, CultureInfo.InvariantCulture,
            out int number) ? number : -1)
        .Where(static number => number >= 0).OrderDescending()];

    int Next => Numbers(".db").FirstOrDefault(-1) + 1;

    public bool Any => Numbers(".db").Length > 0;

    /// <summary>Whether the newest copy has all that a file has.</summary>
    public bool HasAll(StoreState known) => Numbers(".db") is [var newest, ..] && Health.StateOf(PathOf(newest)) == known;

    /// <param name="known">Only a copy of the same file that goes further than this counts; null for whichever there is.</param>
    /// <returns>The newest copy that is whole itself.</returns>
    public (string Path, StoreState State)? FindNewest(StoreState? known = null)
    {
        foreach (string copy in Numbers(".db").Select(PathOf))
        {
            if (known is { } file && !(Health.StateOf(copy) is var there && there.Name == file.Name && there.Writes > file.Writes))
                continue;
            if (Health.IsWhole(copy, out StoreState state)) return (copy, state);
        }
        return null;
    }

    /// <summary>The last sign of everybody for whom something was stored after a number of changes.</summary>
    public IEnumerable<SaveLog.Entry> SavesSince(StoreState state) =>
        Numbers(".log").SelectMany(number => SaveLog.Read(LogOf(number), state.Name))
        .Where(entry => entry.Writes > state.Writes).GroupBy(static entry => entry.Player)
        .Select(static saves => saves.MaxBy(static save => save.Writes));

    /// <summary>Whatever is stored from now on belongs to the next copy's notes.</summary>
    public SaveLog BeginLog(long store) => new(LogOf(Next), store);

    /// <summary>Nobody waits for it: writing goes on. A copy counts only when it is whole and on the disk.</summary>
    /// <returns>Whether there is a new one.</returns>
    public bool Make(SqliteConnection database)
    {
        string copy = PathOf(Next), fresh = copy + ".new";
        try
        {
            if (!HasRoom) throw new IOException("the disk is nearly full");
            File.Delete(fresh);
            Store.Execute(database, "VACUUM INTO $1", fresh);
            using (FileStream written = File.OpenWrite(fresh)) written.Flush(flushToDisk: true);
            if (!Health.IsWhole(fresh, out _)) throw new IOException("the copy is damaged");
            File.Move(fresh, copy);
            foreach (int old in Numbers(".db").Skip(Kept)) File.Delete(PathOf(old));
            int oldest = Numbers(".db")[^1];
            foreach (int old in Numbers(".log").Where(log => log < oldest)) File.Delete(LogOf(old));
            return true;
        }
        catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{file} can't be backed up: {fault.Message}");
            Drop(fresh);
            return false;
        }
    }

    /// <summary>Those who play need the last of it. Nobody knows how much a folder in the network has.</summary>
    bool HasRoom =>
        folder.StartsWith(@"\\", StringComparison.Ordinal) || new DriveInfo(folder).AvailableFreeSpace > 2 * new FileInfo(file).Length;

    /// <summary>Half a copy may have taken the last room on the disk, and the players need it.</summary>
    static void Drop(string half)
    {
        try
        {
            foreach (string part in (string[])["", "-journal"]) File.Delete(half + part);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{half} can't be deleted: {fault.Message}");
        }
    }
}
