using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Repairs single records that the disk has changed while the server runs. Anything worse is repaired at the next start.</summary>
sealed class Mender(Store store, Copies copies)
{
    /// <returns>Whether there was anything to repair.</returns>
    public bool Run(SqliteConnection reader)
    {
        ChecksummedRecord[] broken;
        try
        {
            broken = [.. ChecksummedRecord.Read(reader, "").Where(static record => !record.IsIntact)];
        }
        catch (SqliteException exception) when (DatabaseIntegrity.IsDamage(exception))
        {
            return false;
        }
        foreach (ChecksummedRecord record in broken) store.Write(database => Mend(database, record)).Wait();
        return broken.Length > 0;
    }

    void Mend(SqliteConnection database, ChecksummedRecord broken)
    {
        if (!ChecksummedRecord.Read(database, "WHERE player = $1 AND kind = $2 AND id = $3", broken.Player, broken.Kind, broken.Id)
            .Any(static record => !record.IsIntact)) return;
        if ((broken.Heal() ?? FindCopy(database, broken)) is not { } whole) return;
        Store.Save(database, broken.Player, new StoredRecord(broken.Kind, broken.Id, null));
        Store.Save(database, whole.Player, new StoredRecord(whole.Kind, whole.Id, whole.Text));
        Console.Error.WriteLine($"{broken.Kind} of player {broken.Player} was damaged on the disk and has been repaired.");
    }

    /// <summary>The record in the newest copy. If the player has stored anything since, the loss is noted.</summary>
    ChecksummedRecord? FindCopy(SqliteConnection database, ChecksummedRecord broken)
    {
        if (copies.FindNewest() is not { } copy) return null;
        using SqliteConnection kept = DatabaseIntegrity.Look(copy.Path);
        if (ChecksummedRecord.Read(kept, "WHERE player = $1 AND kind = $2 AND id = $3", broken.Player, broken.Kind, broken.Id)
            .ToArray() is not [var whole]) return null;
        foreach (SaveLog.Entry save in copies.SavesSince(copy.State).Where(save => save.Player == broken.Player && whole.Sum != broken.Sum))
            Losses.Note(database, broken.Player, copy.State.Until, save.Time);
        return whole;
    }
}
