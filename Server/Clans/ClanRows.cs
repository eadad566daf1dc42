using Microsoft.Data.Sqlite;
using static NetMessage.eCLUB_POSITION;

namespace Plumefrolic.Server;

/// <summary>The clans and their members. A player can only be in one clan, or apply to one.</summary>
static class ClanRows
{
    const string Tables = """
        CREATE TABLE IF NOT EXISTS clan (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL, outside INTEGER NOT NULL,
            inside INTEGER NOT NULL, joinScore INTEGER NOT NULL, isFree INTEGER NOT NULL, introduction TEXT NOT NULL,
            country TEXT NOT NULL);
        CREATE UNIQUE INDEX IF NOT EXISTS clanName ON clan (lower(name));
        CREATE TABLE IF NOT EXISTS clanMember (player INTEGER PRIMARY KEY, clan INTEGER NOT NULL, position INTEGER NOT NULL,
            since INTEGER NOT NULL, words TEXT NOT NULL DEFAULT '');
        CREATE INDEX IF NOT EXISTS membersOfClan ON clanMember (clan);
        """;

    const string Columns = "SELECT id, name, outside, inside, joinScore, isFree, introduction, country FROM clan ";

    /// <summary>Sorted by position. The points are those in ranked matches.</summary>
    const string Members = """
        SELECT player, position, words, (SELECT json_extract(content, '$.Info.ladderPoint') FROM record
            WHERE record.player = clanMember.player AND kind = 'MatchStanding' AND id = 0), since FROM clanMember WHERE clan = $1
            ORDER BY position, since, player
        """;

    const string PutMember = """
        INSERT INTO clanMember (player, clan, position, since) VALUES ($1, $2, $3, $4)
            ON CONFLICT (player) DO UPDATE SET clan = excluded.clan, position = excluded.position, since = excluded.since, words = ''
        """;

    public static void Create(Store store)
    {
        store.Create(Tables);
        using SqliteConnection database = store.Open();
        CorrectFutureDates(store, database);
        if (Find(database, HouseClans.All.Length) is not null) return;
        store.Write(static database =>
        {
            foreach (Clan clan in HouseClans.All) Add(database, clan);
            foreach (HousePlayer player in HousePlayers.All) LeaveClan(database, player.Key, DateTime.UnixEpoch);
        }).Wait();
    }

    /// <summary>Corrects dates that were saved while the clock was ahead. Otherwise these members would count as new until then.</summary>
    static void CorrectFutureDates(Store store, SqliteConnection database)
    {
        long now = Store.ToUnixSeconds(store.Clock.Now), latest = Store.ToUnixSeconds(store.Clock.LatestValidDate);
        using SqliteCommand countAhead = Store.CreateCommand(database, "SELECT count(*) FROM clanMember WHERE since > $1", latest);
        if (countAhead.ExecuteScalar() is > 0L)
            store.TryWrite(database => Store.Execute(database, "UPDATE clanMember SET since = $1 WHERE since > $2", now, latest)).Wait();
    }

    /// <returns>The ID. It is never reused, because the chat keeps the history of deleted clans.</returns>
    public static long Add(SqliteConnection database, Clan clan)
    {
        Store.Execute(database,
            "INSERT INTO clan (name, outside, inside, joinScore, isFree, introduction, country) VALUES ($1, $2, $3, $4, $5, $6, $7)",
            clan.Name, clan.OutsideMark, clan.InsideMark, clan.JoinScore, clan.IsFree, clan.Introduction, clan.Country);
        using SqliteCommand id = Store.CreateCommand(database, "SELECT last_insert_rowid()");
        return (long)id.ExecuteScalar()!;
    }

    public static void Change(SqliteConnection database, Clan clan) => Store.Execute(database,
        "UPDATE clan SET outside = $2, inside = $3, joinScore = $4, isFree = $5, introduction = $6 WHERE id = $1",
        clan.Id, clan.OutsideMark, clan.InsideMark, clan.JoinScore, clan.IsFree, clan.Introduction);

    public static void Remove(SqliteConnection database, long clan) => Store.Execute(database, "DELETE FROM clan WHERE id = $1", clan);

    public static Clan? Find(SqliteConnection database, long clan) => Read(database, "WHERE id = $1", clan).FirstOrDefault();

    /// <summary>
    /// Ignores upper and lower case, also for letters that the database doesn't support. Older names that only differ in case are
    /// distinguished by their exact spelling.
    /// </summary>
    public static Clan? Find(SqliteConnection database, string name) =>
        All(database).Where(clan => clan.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).MinBy(clan => clan.Name != name);

    /// <summary>Returns a clan with this name, or else the best match that contains the text.</summary>
    public static Clan? Search(SqliteConnection database, string text) => Find(database, text)
        ?? All(database).Where(clan => clan.Name.Contains(text, StringComparison.OrdinalIgnoreCase))
            .MinBy(clan => (clan.Name.IndexOf(text, StringComparison.OrdinalIgnoreCase), clan.Name.Length));

    public static List<Clan> All(SqliteConnection database) => Read(database, "");

    static List<Clan> Read(SqliteConnection database, string condition, params object[] values)
    {
        using SqliteCommand select = Store.CreateCommand(database, Columns + condition, values);
        using SqliteDataReader rows = select.ExecuteReader();
        var clans = new List<Clan>();
        while (rows.Read())
            clans.Add(new Clan(rows.GetInt64(0), rows.GetString(1), rows.GetInt32(2), rows.GetInt32(3), rows.GetInt32(4),
                rows.GetBoolean(5), rows.GetString(6), rows.GetString(7)));
        return clans;
    }

    /// <summary>The leader is first, and applicants are last.</summary>
    public static List<ClanRow> Of(SqliteConnection database, long clan)
    {
        using SqliteCommand select = Store.CreateCommand(database, Members, clan);
        using SqliteDataReader rows = select.ExecuteReader();
        var members = new List<ClanRow>();
        while (rows.Read())
        {
            long player = rows.GetInt64(0);
            int points = HousePlayers.Find(player)?.LadderPoint ?? (rows.IsDBNull(3) ? 0 : rows.GetInt32(3));
            members.Add(new ClanRow(player, (eCLUB_POSITION)rows.GetInt32(1), points, rows.GetString(2),
                DateTimeOffset.FromUnixTimeSeconds(rows.GetInt64(4)).UtcDateTime));
        }
        return members;
    }

    /// <summary>The current members who joined before a day.</summary>
    public static List<(long Clan, long Player)> MembersBefore(SqliteConnection database, DateTime day)
    {
        using SqliteCommand select = Store.CreateCommand(database,
            "SELECT clan, player FROM clanMember WHERE position <> $1 AND since < $2",
            (int)WAIT_MEMBER, Store.ToUnixSeconds(day));
        using SqliteDataReader rows = select.ExecuteReader();
        var members = new List<(long, long)>();
        while (rows.Read()) members.Add((rows.GetInt64(0), rows.GetInt64(1)));
        return members;
    }

    /// <summary>The player's clan and position; 0 if there is none.</summary>
    public static (long Clan, eCLUB_POSITION Position) GetMembership(SqliteConnection database, long player)
    {
        using SqliteCommand select = Store.CreateCommand(database, "SELECT clan, position FROM clanMember WHERE player = $1", player);
        using SqliteDataReader row = select.ExecuteReader();
        return row.Read() ? (row.GetInt64(0), (eCLUB_POSITION)row.GetInt32(1)) : (0, NONE);
    }

    /// <summary>The player's clan; 0 for a player who isn't in one, or has only applied.</summary>
    public static long GetClan(SqliteConnection database, long player) =>
        GetMembership(database, player) is (var clan, not WAIT_MEMBER) ? clan : 0;

    public static void Put(SqliteConnection database, long player, long clan, eCLUB_POSITION position, DateTime now) =>
        Store.Execute(database, PutMember, player, clan, (int)position, Store.ToUnixSeconds(now));

    public static void SetPosition(SqliteConnection database, long player, eCLUB_POSITION position) =>
        Store.Execute(database, "UPDATE clanMember SET position = $2 WHERE player = $1", player, (int)position);

    /// <summary>Accepts an applicant. The membership, and any contribution to the clan, only starts now.</summary>
    public static void AcceptApplicant(SqliteConnection database, long applicant, DateTime now) =>
        Store.Execute(database, "UPDATE clanMember SET position = $2, since = $3 WHERE player = $1", applicant,
            (int)MEMBER, Store.ToUnixSeconds(now));

    public static void SetApplicationText(SqliteConnection database, long player, string text) =>
        Store.Execute(database, "UPDATE clanMember SET words = $2 WHERE player = $1", player, text);

    /// <summary>Removes a player from a clan. House players return to their own clan, and start contributing to it again.</summary>
    public static void LeaveClan(SqliteConnection database, long player, DateTime now)
    {
        if (HousePlayers.Find(player) is not { } house) Store.Execute(database, "DELETE FROM clanMember WHERE player = $1", player);
        else if (HouseClans.GetHome(house) is var (clan, position)) Put(database, player, clan, position, now);
    }
}
