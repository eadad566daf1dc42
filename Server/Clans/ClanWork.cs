using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>The contributions of a clan's members in a round of missions.</summary>
static class ClanWork
{
    public const string Tables = """
        CREATE TABLE IF NOT EXISTS clanWork (clan INTEGER, period INTEGER, player INTEGER, line INTEGER, count INTEGER NOT NULL,
            PRIMARY KEY (clan, period, player, line)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS clanStep (clan INTEGER, period INTEGER, line INTEGER, goal INTEGER, reached INTEGER NOT NULL,
            PRIMARY KEY (clan, period, line, goal)) WITHOUT ROWID;
        """;

    const string AddWork = """
        INSERT INTO clanWork VALUES ($1, $2, $3, $4, $5) ON CONFLICT (clan, period, player, line)
            DO UPDATE SET count = count + excluded.count
        """;

    public static void Add(SqliteConnection database, long clan, int period, long player, int mission, int count) =>
        Store.Execute(database, AddWork, clan, period, player, mission, count);

    /// <summary>The contributions by player and mission.</summary>
    public static Dictionary<(long Player, int Mission), int> Of(SqliteConnection database, long clan, int period)
    {
        using SqliteCommand select =
            Store.CreateCommand(database, "SELECT player, line, count FROM clanWork WHERE clan = $1 AND period = $2", clan, period);
        using SqliteDataReader rows = select.ExecuteReader();
        var work = new Dictionary<(long, int), int>();
        while (rows.Read()) work[(rows.GetInt64(0), rows.GetInt32(1))] = rows.GetInt32(2);
        return work;
    }

    /// <summary>Saves the time at which a step was reached. It stays reached even if members leave.</summary>
    public static void SaveStep(SqliteConnection database, long clan, int period, int mission, int goal, DateTime reached) =>
        Store.Execute(database, "INSERT OR REPLACE INTO clanStep VALUES ($1, $2, $3, $4, $5)", clan, period, mission,
            goal, Store.ToUnixSeconds(reached));

    /// <summary>Ignores steps that were saved while the clock was ahead, because they are reached again.</summary>
    public static List<(int Mission, int Goal, DateTime Reached)> GetSteps(SqliteConnection database, long clan, int period, DateTime now)
    {
        using SqliteCommand select =
            Store.CreateCommand(database, "SELECT line, goal, reached FROM clanStep WHERE clan = $1 AND period = $2 AND reached <= $3",
                clan, period, Store.ToUnixSeconds(now));
        using SqliteDataReader rows = select.ExecuteReader();
        var steps = new List<(int, int, DateTime)>();
        while (rows.Read())
            steps.Add((rows.GetInt32(0), rows.GetInt32(1), DateTimeOffset.FromUnixTimeSeconds(rows.GetInt64(2)).UtcDateTime));
        return steps;
    }
}
