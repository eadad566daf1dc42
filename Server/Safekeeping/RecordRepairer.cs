using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Repairs single records that the disk has changed while the server runs. Anything worse is repaired at the next start.</summary>
sealed class RecordRepairer(Store store, Copies copies)
{
    /// <returns>Whether there was anything to repair.</returns>
    public bool Run(SqliteConnection reader)
    {
        ChecksummedRecord[] damaged;
        try
        {
            damaged = [.. ChecksummedRecord.Read(reader, "").Where(static record => !record.IsIntact)];
        }
        catch (SqliteException exception) when (DatabaseIntegrity.IsDamage(exception))
        {
            return false;
        }
        foreach (ChecksummedRecord record in damaged) store.Write(database => Repair(database, record)).Wait();
        return damaged.Length > 0;
    }

    void Repair(SqliteConnection database, ChecksummedRecord damaged)
    {
        if (!ChecksummedRecord.Read(database, "WHERE player = $1 AND kind = $2 AND id = $3", damaged.Player, damaged.Kind, damaged.Id)
            .Any(static record => !record.IsIntact)) return;
        if ((damaged.Repair() ?? FindCopy(database, damaged)) is not { } intact) return;
        Store.Save(database, damaged.Player, new StoredRecord(damaged.Kind, damaged.Id, null));
        Store.Save(database, intact.Player, new StoredRecord(intact.Kind, intact.Id, intact.Text));
        Console.Error.WriteLine($"{damaged.Kind} of player {damaged.Player} was damaged on the disk and has been repaired.");
    }

    /// <summary>The record in the newest copy. If the player has stored anything since, the loss is noted.</summary>
    ChecksummedRecord? FindCopy(SqliteConnection database, ChecksummedRecord damaged)
    {
        if (copies.FindNewest() is not { } copy) return null;
        using SqliteConnection copyDatabase = DatabaseIntegrity.OpenReadOnly(copy.Path);
        if (ChecksummedRecord.Read(copyDatabase, "WHERE player = $1 AND kind = $2 AND id = $3", damaged.Player, damaged.Kind, damaged.Id)
            .ToArray() is not [var intact]) return null;
        foreach (SaveLog.Entry save in copies.SavesSince(copy.State).Where(save => save.Player == damaged.Player
            && intact.Sum != damaged.Sum))
            Losses.Add(database, damaged.Player, copy.State.LastChange, save.Time);
        return intact;
    }
}
