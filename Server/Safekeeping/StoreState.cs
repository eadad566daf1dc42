using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>The state of a database file: its identity, the number of its changes, and the time of the last one.</summary>
readonly record struct StoreState(long StoreId, long ChangeCount, DateTime LastChange)
{
    public const string Table = """
        CREATE TABLE IF NOT EXISTS state (id INTEGER PRIMARY KEY, name INTEGER NOT NULL, writes INTEGER NOT NULL, until INTEGER NOT NULL);
        INSERT OR IGNORE INTO state VALUES (0, abs(random()), 0, 0);
        """;

    /// <summary>Older files have no state.</summary>
    public static StoreState Of(SqliteConnection database)
    {
        if (!Store.Exists(database, "state")) return default;
        using SqliteCommand select = Store.CreateCommand(database, "SELECT name, writes, until FROM state");
        using SqliteDataReader row = select.ExecuteReader();
        return row.Read() ? new StoreState(row.GetInt64(0), row.GetInt64(1), new DateTime(row.GetInt64(2), DateTimeKind.Utc)) : default;
    }

    public void Save(SqliteConnection database) =>
        Store.Execute(database, "UPDATE state SET writes = $1, until = $2", ChangeCount, LastChange.Ticks);
}
