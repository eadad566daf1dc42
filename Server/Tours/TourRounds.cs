using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Stores the results of all tours after each better round. Players can therefore be compared with their rivals' results at the end of
/// their own tour, even if they claim the reward later.
/// </summary>
sealed class TourRounds
{
    const int MaxRounds = 100_000;

    const string Table = """
        CREATE TABLE tourRound (id INTEGER PRIMARY KEY, tier INTEGER NOT NULL, tour INTEGER NOT NULL, player INTEGER NOT NULL,
            at INTEGER NOT NULL, content TEXT NOT NULL)
        """;

    const string Index = "CREATE INDEX IF NOT EXISTS tourRounds ON tourRound (tier, tour)";

    const string AllTours = "SELECT player, content FROM record WHERE kind = 'TOUR_INFO' AND id = 0";
    const string InsertRound = "INSERT INTO tourRound (tier, tour, player, at, content) VALUES ($1, $2, $3, $4, $5)";
    const string DeleteOldest = "DELETE FROM tourRound WHERE id <= (SELECT max(id) FROM tourRound) - $1";

    /// <summary>
    /// Only reads the latest results of the players who started nearest to the tour, because thousands may have played at the same time.
    /// </summary>
    const string SelectRivals = """
        WITH rival AS (SELECT round.player, max(round.id) AS latest FROM tourRound round
                JOIN record profile ON profile.player = round.player AND profile.kind = 'Profile' AND profile.id = 0
            WHERE round.tier = $1 AND round.tour > $2 AND round.tour < $3 AND round.tour <> $4 AND round.at <= $5
            GROUP BY round.player ORDER BY abs(min(round.tour) - $4), min(round.id) LIMIT $6)
        SELECT rival.player, json_extract(profile.content, '$.TeamName'), round.content FROM rival
            JOIN tourRound round ON round.id = rival.latest
            JOIN record profile ON profile.player = rival.player AND profile.kind = 'Profile' AND profile.id = 0
        ORDER BY abs(round.tour - $4), round.id
        """;

    readonly Store store;

    public TourRounds(Store store)
    {
        this.store = store;
        using SqliteConnection database = store.Open();
        if (!Store.Exists(database, "tourRound")) store.Write(CreateTable).GetAwaiter().GetResult();
        store.Create(Index);
    }

    /// <summary>Adds the tours that were played before this table existed.</summary>
    static void CreateTable(SqliteConnection database)
    {
        Store.Execute(database, Table);
        var tours = new List<(long Player, TOUR_INFO Tour)>();
        using (SqliteCommand select = Store.CreateCommand(database, AllTours))
        using (SqliteDataReader rows = select.ExecuteReader())
            while (rows.Read()) tours.Add((rows.GetInt64(0), RecordJson.Read<TOUR_INFO>(rows.GetString(1))));
        foreach ((long player, TOUR_INFO tour) in tours)
            if (TourResult.BestOf(tour).IsPlayed) SaveResult(database, player, tour, tour.lastTourPlayTime.ToDateTime());
    }

    static void SaveResult(SqliteConnection database, long player, TOUR_INFO tour, DateTime time)
    {
        Store.Execute(database, InsertRound, TourPeriod.Of(tour.tourUniqueId).Level, tour.tourUniqueId, player, time.Ticks,
            RecordJson.Write(tour));
        Store.Execute(database, DeleteOldest, MaxRounds);
    }

    /// <summary>Shows others the current result of the player's tour.</summary>
    public static void SaveResult(Account account, DateTime now)
    {
        (long player, TOUR_INFO tour) = (account.Key, account.Get<TOUR_INFO>());
        account.AlsoWrite(database => SaveResult(database, player, tour, now));
    }

    /// <summary>
    /// The rivals in a tour, as they are now or were when it ended: players who started theirs on the same tier within half a day, so that
    /// both meet each other, and only once, and house players in all other places.
    /// </summary>
    public TourRival[] GetRivals(TourPeriod period)
    {
        DateTime now = store.Clock.Now < period.End ? store.Clock.Now : period.End;
        var rivals = new List<TourRival>();
        using (SqliteConnection database = store.Open())
        using (SqliteCommand select = Store.CreateCommand(database, SelectRivals, period.Level, period.GetIdLimit(-1), period.GetIdLimit(1),
            period.Id, now.Ticks, SIZE_DEFINE.MAX_TOUR_RANK_COUNT))
        using (SqliteDataReader rows = select.ExecuteReader())
            while (rows.Read())
                rivals.Add(TourRival.Of(rows.GetInt64(0), rows.GetString(1), RecordJson.Read<TOUR_INFO>(rows.GetString(2))));
        return [.. rivals, .. TourRival.OfHouse(period, SIZE_DEFINE.MAX_TOUR_RANK_COUNT - rivals.Count, now)];
    }
}
