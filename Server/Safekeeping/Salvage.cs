/*
 * Collects what can be read from the damaged database in the temporary table taken of the restored
 * one, and in broken the players of whom something is unreadable or irreparable. Run scans the
 * records from both ends, then reads the players in between one by one. After that it moves the
 * chosen accounts into record, and copies their identities and the shared tables. The temporary
 * tables stay on the restored connection, so Run works once per connection.
 */
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Takes over everything that is intact in a damaged file: account by account, and shared tables as a whole.</summary>
sealed class Salvage(SqliteConnection damaged, SqliteConnection restored)
{
    /// <summary>
    /// The scans and the reads by player can meet the same record again, which then replaces itself
    /// instead of failing on the key.
    /// </summary>
    const string InsertTaken = "INSERT OR REPLACE INTO taken VALUES ($1, $2, $3, $4, $5)";

    /// <summary>Accounts are taken from the damaged file, unless they are incomplete there and the copy contains them.</summary>
    const string MoveTaken = """
        CREATE TEMP TABLE whole AS SELECT DISTINCT player FROM taken WHERE player NOT IN (SELECT player FROM broken);
        CREATE TEMP TABLE better AS SELECT DISTINCT player FROM taken WHERE player IN (SELECT player FROM whole)
            OR player NOT IN (SELECT player FROM record);
        DELETE FROM record WHERE player IN (SELECT player FROM better);
        INSERT INTO record (player, kind, id, content, sum) SELECT player, kind, id, content, sum FROM taken
            WHERE player IN (SELECT player FROM better);
        """;

    /// <summary>These tables are restored with the accounts, or belong to the restored file itself.</summary>
    static readonly string[] SeparateTables = ["record", "identity", "state", "loss"];

    /// <param name="knownPlayers">Players who are known to exist from other sources.</param>
    /// <returns>The players whose accounts were complete.</returns>
    public IReadOnlySet<long> Run(IEnumerable<long> knownPlayers)
    {
        Store.Execute(restored,
            "CREATE TEMP TABLE taken (player INTEGER, kind TEXT, id INTEGER, content TEXT, sum INTEGER, PRIMARY KEY (player, kind, id))");
        Store.Execute(restored, "CREATE TEMP TABLE broken (player INTEGER PRIMARY KEY)");
        // If either scan gets through, nothing is left to search. Otherwise the gap lies between
        // the two stops: if they are at players 12 and 40, the known players from 12 to 40 are
        // read singly, and those who fail again are marked as broken.
        if (Scan("ASC") is { } first && Scan("DESC") is { } last)
            foreach (long player in knownPlayers.Concat(GetPlayers(restored, "record"))
                .Where(player => player >= first && player <= last).Append(first).Append(last).Distinct())
                if (!Try(() => CopyRecords(ChecksummedRecord.Read(damaged, "WHERE player = $1", player)))) MarkBroken(player);
        // Needs the finished marks in broken. If 5 is whole, 6 and 7 are broken and the copy
        // contains just 6, then 5 and 7 are taken from the damaged file, while 6 stays as it is in
        // the copy.
        Store.Execute(restored, MoveTaken);
        foreach (long player in GetPlayers(restored, "better")) CopyIdentity(player);
        foreach ((string name, string sql) in GetTables(damaged)) CopyTable(name, sql);
        // Broken accounts that were taken for want of a copy are not in this set, so the caller
        // can still note their loss.
        return GetPlayers(restored, "whole");
    }

    /// <summary>
    /// Reads the records from one end, as far as possible. It doesn't search, because it would miss some among damaged keys.
    /// </summary>
    /// <returns>The player of the last record that could be read; null if the whole file could be read.</returns>
    long? Scan(string order)
    {
        // If not even one record can be read, this value stays and leaves the range in Run open at
        // that end.
        long last = order == "ASC" ? long.MinValue : long.MaxValue;
        return Try(() => CopyRecords(ChecksummedRecord.Read(damaged, $"ORDER BY player {order}, kind {order}, id {order}").Select(record =>
        {
            last = record.Player;
            return record;
        }))) ? null : last;
    }

    /// <summary>
    /// One irreparable record marks the account as broken, but its other records are still
    /// collected. The sum is computed anew from the repaired fields.
    /// </summary>
    void CopyRecords(IEnumerable<ChecksummedRecord> records)
    {
        foreach (ChecksummedRecord record in records)
            if (record.Repair() is { } repaired)
                Store.Execute(restored, InsertTaken, repaired.Player, repaired.Kind, repaired.Id, repaired.Text,
                    RecordChecksum.Compute(repaired.Player, repaired.Kind, repaired.Id, repaired.Content));
            else MarkBroken(record.Player);
    }

    void MarkBroken(long player) => Store.Execute(restored, "INSERT OR IGNORE INTO broken VALUES ($1)", player);

    static HashSet<long> GetPlayers(SqliteConnection database, string table)
    {
        using SqliteCommand select = Store.CreateCommand(database, $"SELECT DISTINCT player FROM {table}");
        using SqliteDataReader rows = select.ExecuteReader();
        var players = new HashSet<long>();
        while (rows.Read()) players.Add(rows.GetInt64(0));
        return players;
    }

    /// <returns>False if the file is damaged there.</returns>
    static bool Try(Action read)
    {
        // What was done before the error remains, so the records read up to there are kept. Errors
        // that don't mean damage are passed on.
        try
        {
            read();
            return true;
        }
        catch (SqliteException exception) when (DatabaseIntegrity.IsDamage(exception))
        {
            return false;
        }
    }

    /// <summary>
    /// The day number of today replaces the stored seen. If the row can't be read, the restored
    /// identity stays.
    /// </summary>
    void CopyIdentity(long player) => Try(() =>
    {
        using SqliteCommand select =
            Store.CreateCommand(damaged, "SELECT token, device, unixepoch() / 86400 FROM identity WHERE player = $1", player);
        using SqliteDataReader row = select.ExecuteReader();
        if (row.Read())
            Store.Execute(restored, "REPLACE INTO identity (player, token, device, seen) VALUES ($1, $2, $3, $4)",
                player, row[0], row[1], row[2]);
    });

    static List<(string Name, string Sql)> GetTables(SqliteConnection database)
    {
        var tables = new List<(string, string)>();
        Try(() =>
        {
            using SqliteCommand select =
                Store.CreateCommand(database, "SELECT name, sql FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'");
            using SqliteDataReader rows = select.ExecuteReader();
            while (rows.Read()) tables.Add((rows.GetString(0), rows.GetString(1)));
        });
        return tables;
    }

    void CopyTable(string name, string sql)
    {
        if (SeparateTables.Contains(name)) return;
        // A shared table is replaced completely or not at all: the savepoint also covers emptying
        // or creating it.
        Store.Execute(restored, "SAVEPOINT part");
        bool isComplete = Try(() =>
        {
            if (Store.Exists(restored, name)) Store.Execute(restored, $"DELETE FROM \"{name}\"");
            else Store.Execute(restored, sql);
            using SqliteCommand select = Store.CreateCommand(damaged, $"SELECT * FROM \"{name}\"");
            using SqliteDataReader rows = select.ExecuteReader();
            // Naming the columns makes the order in the restored table irrelevant: columns a and b
            // give "a", "b" and $1, $2.
            string columns = string.Join(", ", Enumerable.Range(0, rows.FieldCount).Select(i => $"\"{rows.GetName(i)}\"")),
                values = string.Join(", ", Enumerable.Range(1, rows.FieldCount).Select(static i => $"${i}"));
            object[] row = new object[rows.FieldCount];
            while (rows.Read())
            {
                rows.GetValues(row);
                Store.Execute(restored, $"INSERT INTO \"{name}\" ({columns}) VALUES ({values})", row);
            }
        });
        if (!isComplete) Store.Execute(restored, "ROLLBACK TO part");
        // Needed after a rollback too, because ROLLBACK TO leaves the savepoint open.
        Store.Execute(restored, "RELEASE part");
    }
}
