using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// The friendships. Both sides are rows in the same table, and always change together. A row is kept after the end of a friendship, so that
/// players can't send a second gift on the same day by becoming friends again.
/// </summary>
static class FriendRows
{
    public const string Table = """
        CREATE TABLE IF NOT EXISTS friend (player INTEGER, other INTEGER, list INTEGER NOT NULL, since INTEGER NOT NULL,
            gift INTEGER NOT NULL DEFAULT 0, presents INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, other)) WITHOUT ROWID;
        """;

    const string PutRow = """
        INSERT INTO friend (player, other, list, since) VALUES ($1, $2, $3, $4)
            ON CONFLICT (player, other) DO UPDATE SET list = excluded.list, since = excluded.since
        """;

    const string Select = "SELECT other, list, since, gift, presents FROM friend WHERE player = $1 ORDER BY since, other";

    const string SelectCount = """
        SELECT count(*) FROM friend WHERE player = $1 AND list = $2 AND (other < 0 OR EXISTS (SELECT 1 FROM record
            WHERE player = friend.other AND kind = 'Profile' AND id = 0 AND json_extract(content, '$.TeamName') <> ''))
        """;

    public static List<FriendRow> Of(SqliteConnection database, long player)
    {
        using SqliteCommand select = Store.CreateCommand(database, Select, player);
        using SqliteDataReader rows = select.ExecuteReader();
        var friends = new List<FriendRow>();
        while (rows.Read())
            friends.Add(new FriendRow(rows.GetInt64(0), (eCOMMUNITY_FRIEND_LIST_TYPE)rows.GetInt32(1), FromUnixSeconds(rows.GetInt64(2)),
                FromUnixSeconds(rows.GetInt64(3)),
                rows.GetInt32(4)));
        return friends;
    }

    /// <summary>
    /// The number of players in a list. Players who have reset their account are left out until they have a name, because they aren't
    /// visible.
    /// </summary>
    public static int Count(SqliteConnection database, long player, eCOMMUNITY_FRIEND_LIST_TYPE list)
    {
        using SqliteCommand count = Store.CreateCommand(database, SelectCount, player, (int)list);
        return (int)(long)count.ExecuteScalar()!;
    }

    static DateTime FromUnixSeconds(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    /// <summary>Sets the lists in which two players see each other.</summary>
    public static void Set(SqliteConnection database, DateTime now, (long Player, eCOMMUNITY_FRIEND_LIST_TYPE List) one,
        (long Player, eCOMMUNITY_FRIEND_LIST_TYPE List) other)
    {
        Store.Execute(database, PutRow, one.Player, other.Player, (int)one.List, Store.ToUnixSeconds(now));
        Store.Execute(database, PutRow, other.Player, one.Player, (int)other.List, Store.ToUnixSeconds(now));
    }

    /// <summary>Adds a gift, which is kept until the other player has received it.</summary>
    public static void AddGift(SqliteConnection database, long from, long to, DateTime now)
    {
        Store.Execute(database, "UPDATE friend SET gift = $3 WHERE player = $1 AND other = $2", from, to, Store.ToUnixSeconds(now));
        Store.Execute(database, "UPDATE friend SET presents = presents + 1 WHERE player = $1 AND other = $2", to, from);
    }

    public static void ResetGifts(SqliteConnection database, long from) =>
        Store.Execute(database, "UPDATE friend SET gift = 0 WHERE player = $1", from);

    public static void MarkGiftsDelivered(SqliteConnection database, long player, FriendRow from) =>
        Store.Execute(database, "UPDATE friend SET presents = presents - $3 WHERE player = $1 AND other = $2",
            player, from.Other, from.UndeliveredGifts);
}
