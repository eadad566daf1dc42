using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>The team matches that were played. The attacker and the defender share one record.</summary>
sealed class TeamRecords
{
    const int MaxPerPlayer = 50;

    const string Table = """
        CREATE TABLE IF NOT EXISTS team_match (id INTEGER PRIMARY KEY, key TEXT UNIQUE NOT NULL, player INTEGER NOT NULL,
            opponent INTEGER NOT NULL, season INTEGER NOT NULL, at INTEGER, result INTEGER, points INTEGER, change INTEGER,
            opponentPoints INTEGER, record TEXT NOT NULL DEFAULT '');
        CREATE INDEX IF NOT EXISTS team_match_player ON team_match (player, season);
        CREATE INDEX IF NOT EXISTS team_match_opponent ON team_match (opponent, season);
        """;

    /// <summary>A game reports the course of a match before its result.</summary>
    const string PutPlayRecord = """
        INSERT INTO team_match (key, player, opponent, season, record) VALUES ($1, $2, $3, $4, $5) ON CONFLICT (key)
            DO UPDATE SET record = excluded.record
        """;

    const string PutResult = """
        INSERT INTO team_match (key, player, opponent, season, at, result, points, change, opponentPoints)
            VALUES ($1, $2, $3, $4, $5, $6, $7, $8, $9) ON CONFLICT (key)
            DO UPDATE SET at = $5, result = $6, points = $7, change = $8, opponentPoints = $9
        """;

    const string DeleteOld = """
        DELETE FROM team_match WHERE player = $1 AND id <= (SELECT id FROM team_match WHERE player = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)
        """;

    const string Select = """
        SELECT id, player, opponent, at, result, points, change, opponentPoints, record FROM team_match
        WHERE season = $2 AND (player = $1 OR opponent = $1) AND result IS NOT NULL ORDER BY id DESC LIMIT $3
        """;

    const string Latest = "SELECT record FROM team_match WHERE record <> '' ORDER BY id DESC LIMIT $1";

    readonly Store store;

    public TeamRecords(Store store)
    {
        this.store = store;
        store.Create(Table);
    }

    public Task SavePlayRecord(long player, TeamRound match, string record) =>
        store.Write(database => Store.Execute(database, PutPlayRecord, match.Key, player, match.Opponent, match.Season, record));

    /// <summary>Runs in the transaction in which the match is paid.</summary>
    public static void SaveResult(Account account, TeamRound match, sGAME_ANS_TEAM_RANK_GAME_RESULT result, DateTime now) =>
        account.AlsoWrite(database =>
    {
        Store.Execute(database, PutResult, match.Key, account.Key, match.Opponent, match.Season, Store.ToUnixSeconds(now),
            (int)result.result, result.playLP, result.changeLP, match.OpponentPoints);
        Store.Execute(database, DeleteOld, account.Key, MaxPerPlayer);
    });

    /// <summary>The latest matches first.</summary>
    public List<TeamRecord> Of(long player, int season, int max)
    {
        using SqliteConnection database = store.Open();
        using SqliteCommand select = Store.CreateCommand(database, Select, player, season, Math.Clamp(max, 0, MaxPerPlayer));
        using SqliteDataReader rows = select.ExecuteReader();
        var matches = new List<TeamRecord>();
        while (rows.Read())
            matches.Add(new TeamRecord(rows.GetInt64(0), rows.GetInt64(1), rows.GetInt64(2),
                DateTimeOffset.FromUnixTimeSeconds(rows.GetInt64(3)).UtcDateTime,
                (eRESULT)rows.GetInt32(4), rows.GetInt32(5), rows.GetInt32(6), rows.GetInt32(7), rows.GetString(8)));
        return matches;
    }

    /// <summary>The latest matches of all players, as recorded by their games.</summary>
    public List<string> LatestOfAll(int max)
    {
        using SqliteConnection database = store.Open();
        using SqliteCommand select = Store.CreateCommand(database, Latest, max);
        using SqliteDataReader rows = select.ExecuteReader();
        var playRecords = new List<string>();
        while (rows.Read()) playRecords.Add(rows.GetString(0));
        return playRecords;
    }
}
