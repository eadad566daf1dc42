using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Stores the last lines of each clan and of each private conversation. Both players have their own copy, which marks unread lines.
/// </summary>
sealed class TalkHistory
{
    const string Tables = """
        CREATE TABLE IF NOT EXISTS whisper (owner INTEGER, other INTEGER, stamp INTEGER, isNew INTEGER, line TEXT NOT NULL,
            PRIMARY KEY (owner, other, stamp)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS clanTalk (id INTEGER PRIMARY KEY, clan INTEGER, line TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS talkOfClan ON clanTalk (clan, id);
        """;

    const string LastStamp = "SELECT ifnull(max(stamp), 0) FROM whisper WHERE owner = $1 AND other = $2";
    const string AddWhisper = "INSERT INTO whisper VALUES ($1, $2, $3, $4, $5)";

    const string DeleteOldWhispers = """
        DELETE FROM whisper WHERE owner = $1 AND other = $2 AND stamp <=
            (SELECT stamp FROM whisper WHERE owner = $1 AND other = $2 ORDER BY stamp DESC LIMIT 1 OFFSET $3)
        """;

    const string CountNew = "SELECT other, count(*), max(stamp) FROM whisper WHERE owner = $1 AND isNew = 1 GROUP BY other";
    const string FindWhispers =
        "SELECT stamp, line FROM whisper WHERE owner = $1 AND other = $2 AND stamp > $3 ORDER BY stamp DESC LIMIT $4";
    const string MarkRead = "UPDATE whisper SET isNew = 0 WHERE owner = $1 AND other = $2 AND isNew = 1 AND stamp <= $3";
    const string AddClanTalk = "INSERT INTO clanTalk (clan, line) VALUES ($1, $2)";
    const string DeleteOldClanTalk =
        "DELETE FROM clanTalk WHERE clan = $1 AND id <= (SELECT id FROM clanTalk WHERE clan = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)";
    const string FindClanTalk = "SELECT id, line FROM clanTalk WHERE clan = $1 AND id > $2 ORDER BY id DESC LIMIT $3";

    readonly Store store;
    readonly TimeProvider clock;

    public TalkHistory(Store store, TimeProvider clock)
    {
        (this.store, this.clock) = (store, clock);
        store.Create(Tables);
    }

    /// <returns>The time of the line in milliseconds, which is unique in the conversation; null if the disk couldn't be written.</returns>
    public async Task<long?> SaveWhisper(long speaker, long listener, string line)
    {
        long stamp = clock.GetUtcNow().ToUnixTimeMilliseconds();
        bool isSaved = await store.TryWrite(database =>
        {
            using SqliteCommand last = Store.CreateCommand(database, LastStamp, speaker, listener);
            stamp = Math.Max(stamp, (long)last.ExecuteScalar()! + 1);
            Store.Execute(database, AddWhisper, speaker, listener, stamp, 0, line);
            Store.Execute(database, AddWhisper, listener, speaker, stamp, 1, line);
            Store.Execute(database, DeleteOldWhispers, speaker, listener, ChatRules.MaxStoredLines);
            Store.Execute(database, DeleteOldWhispers, listener, speaker, ChatRules.MaxStoredLines);
        });
        return isSaved ? stamp : null;
    }

    public IReadOnlyList<(long Other, long Count, long Last)> CountNewWhispers(long player)
    {
        using SqliteConnection database = store.Open();
        using SqliteCommand select = Store.CreateCommand(database, CountNew, player);
        using SqliteDataReader rows = select.ExecuteReader();
        var counts = new List<(long, long, long)>();
        while (rows.Read()) counts.Add((rows.GetInt64(0), rows.GetInt64(1), rows.GetInt64(2)));
        return counts;
    }

    /// <summary>Returns a private conversation, oldest line first, and marks it as read.</summary>
    public async Task<IReadOnlyList<(long Stamp, string Line)>> ReadWhispers(long player, long other, long after)
    {
        List<(long Stamp, string Line)> lines = Find(FindWhispers, player, other, after, ChatRules.MaxStoredLines);
        if (lines.Count > 0) await store.TryWrite(database => Store.Execute(database, MarkRead, player, other, lines[^1].Stamp));
        return lines;
    }

    /// <summary>Saves a line. If the disk can't be written, the line is still sent to the connected players.</summary>
    public Task SaveClanTalk(long clan, string line) => store.TryWrite(database =>
    {
        Store.Execute(database, AddClanTalk, clan, line);
        Store.Execute(database, DeleteOldClanTalk, clan, ChatRules.MaxStoredLines);
    });

    public IReadOnlyList<(long Stamp, string Line)> ReadClanTalk(long clan) => Find(FindClanTalk, clan, 0, ChatRules.MaxStoredLines);

    List<(long Stamp, string Line)> Find(string query, params object[] values)
    {
        using SqliteConnection database = store.Open();
        using SqliteCommand select = Store.CreateCommand(database, query, values);
        using SqliteDataReader rows = select.ExecuteReader();
        var lines = new List<(long Stamp, string Line)>();
        while (rows.Read()) lines.Add((rows.GetInt64(0), rows.GetString(1)));
        lines.Reverse();
        return lines;
    }
}
