using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// What a database file says of itself: which one it is, how many changes it has seen, and when the last of them was made.
/// </summary>
readonly record struct StoreState(long Name, long Writes, DateTime Until)
{
    public const string Table = """
        CREATE TABLE IF NOT EXISTS state (id INTEGER PRIMARY KEY, name INTEGER NOT NULL, writes INTEGER NOT NULL, until INTEGER NOT NULL);
        INSERT OR IGNORE INTO state VALUES (0, abs(random()), 0, 0);
        """;

    /// <summary>Files from before there were such notes have none.</summary>
    public static StoreState Of(SqliteConnection database)
    {
        if (!Store.Has(database, "state")) return default;
        using SqliteCommand select = Store.Command(database, "SELECT name, writes, until FROM state");
        using SqliteDataReader row = select.ExecuteReader();
        return row.Read() ? new StoreState(row.GetInt64(0), row.GetInt64(1), new DateTime(row.GetInt64(2), DateTimeKind.Utc)) : default;
    }

    public void Put(SqliteConnection database) => Store.Execute(database, "UPDATE state SET writes = $1, until = $2", Writes, Until.Ticks);
}
