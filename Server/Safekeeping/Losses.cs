using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// The players who have lost data because of a damaged disk, and the period of the lost data. An entry is kept until the player has been
/// notified.
/// </summary>
static class Losses
{
    public const string Table =
        "CREATE TABLE IF NOT EXISTS loss (player INTEGER PRIMARY KEY, since INTEGER NOT NULL, until INTEGER NOT NULL)";

    const string PutLoss = "INSERT INTO loss VALUES ($1, $2, $3) ON CONFLICT (player) DO UPDATE SET until = max(until, excluded.until)";

    /// <summary>Adds all players for whom something was stored that a database doesn't contain.</summary>
    /// <param name="databaseState">The state of the database.</param>
    /// <param name="completeAccounts">The players whose accounts are complete nevertheless.</param>
    /// <returns>The number of players who have lost something.</returns>
    public static int Add(SqliteConnection database, Copies copies, StoreState databaseState, IReadOnlySet<long>? completeAccounts = null)
    {
        SaveLog.Entry[] missing = [.. copies.SavesSince(databaseState)];
        if (missing.Length == 0) return 0;
        SaveLog.Entry[] lost = [.. missing.Where(save => save.Player != 0 && completeAccounts?.Contains(save.Player) != true)];
        foreach (SaveLog.Entry save in lost) Add(database, save.Player, databaseState.LastChange, save.Time);
        SaveLog.Entry last = missing.MaxBy(static save => save.Writes);
        // otherwise they would be missing again at the next start
        (databaseState with { ChangeCount = last.Writes, LastChange = last.Time }).Save(database);
        return lost.Length;
    }

    public static void Add(SqliteConnection database, long player, DateTime since, DateTime until) =>
        Store.Execute(database, PutLoss, player, since.Ticks, until.Ticks);

    public static (DateTime Since, DateTime Until)? Find(SqliteConnection database, long player)
    {
        using SqliteCommand select = Store.CreateCommand(database, "SELECT since, until FROM loss WHERE player = $1", player);
        using SqliteDataReader row = select.ExecuteReader();
        return row.Read() ? (new DateTime(row.GetInt64(0), DateTimeKind.Utc), new DateTime(row.GetInt64(1), DateTimeKind.Utc)) : null;
    }

    public static void Remove(SqliteConnection database, long player) =>
        Store.Execute(database, "DELETE FROM loss WHERE player = $1", player);
}
