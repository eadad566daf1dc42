using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>The ranking of all clans in a season. The first request after a war calculates its results for all clans.</summary>
sealed class WarLadder
{
    const string Tables = """
        CREATE TABLE IF NOT EXISTS warResult (game INTEGER, clan INTEGER, opponent INTEGER NOT NULL, won INTEGER NOT NULL,
            lost INTEGER NOT NULL, before INTEGER NOT NULL, points INTEGER NOT NULL, stages TEXT NOT NULL DEFAULT '',
            plays INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (game, clan)) WITHOUT ROWID;
        """;

    /// <summary>Upgrades files from before the results contained the data for rewards.</summary>
    const string AddColumns = """
        BEGIN; ALTER TABLE warResult ADD COLUMN stages TEXT NOT NULL DEFAULT '';
            ALTER TABLE warResult ADD COLUMN plays INTEGER NOT NULL DEFAULT 0; COMMIT
        """;

    const string Select = "SELECT game, clan, opponent, won, lost, before, points, stages, plays FROM warResult AS own WHERE ";

    /// <summary>The ladder points for each stage that a clan has won more than its opponent, and for winning or losing a war.</summary>
    const int PointsPerStage = 10, PointsForWin = 40, PointsForLoss = -20;

    static readonly TableRow Control = TableRow.Read("CLUB_WAR_CONTROL_TABLE")[0];

    static readonly IReadOnlyList<TableRow> Grades = TableRow.Read("CLUB_WAR_GRADE_TABLE");

    readonly Store store;
    readonly TimeProvider clock;

    /// <summary>The last war whose results have been calculated.</summary>
    int lastComputedGame;

    public WarLadder(Store store, TimeProvider clock)
    {
        (this.store, this.clock) = (store, clock);
        store.Create(Tables);
        using SqliteConnection database = store.Open();
        if (!Store.Exists(database, "warResult", "plays")) store.Create(AddColumns);
    }

    public async Task ComputeResults()
    {
        int last = WarSchedule.LastFinishedGame(clock.Now);
        if (last == lastComputedGame) return;
        await store.Write(ComputeResults);
        lastComputedGame = last;
    }

    /// <summary>
    /// Calculates the results of all wars that have ended. Also called before a house player leaves a clan or a clan is deleted, because
    /// they took part in them.
    /// </summary>
    public void ComputeResults(SqliteConnection database)
    {
        DateTime now = clock.Now;
        int last = WarSchedule.LastFinishedGame(now);
        // removes results that were saved while the clock was ahead
        if (clock.LatestValidDate < DateTime.MaxValue)
            Store.Execute(database, "DELETE FROM warResult WHERE game > $1", WarSchedule.LastFinishedGame(clock.LatestValidDate));
        int lastStoredGame = Read(database, Select + "game = (SELECT max(game) FROM warResult)").FirstOrDefault().Game;
        HashSet<int> awaitedSeasons = [.. WarScores.GamesAfter(database, lastStoredGame).Select(WarSchedule.GetSeason)];
        for (int game = lastStoredGame + 1; game <= last; game++) // older ones only matter to players who haven't logged in since
            if (game > last - 2 * WarSchedule.GamesPerSeason || awaitedSeasons.Contains(WarSchedule.GetSeason(game)))
                ComputeResults(database, game, now);
    }

    /// <summary>For requests that only read. If the disk can't be written, they get the previous ranking.</summary>
    public async Task TryComputeResults()
    {
        int last = WarSchedule.LastFinishedGame(clock.Now);
        if (last != lastComputedGame && await store.TryWrite(ComputeResults)) lastComputedGame = last;
    }

    /// <summary>Skips clans without any rounds.</summary>
    static void ComputeResults(SqliteConnection database, int game, DateTime now)
    {
        foreach (long clan in ClanRows.All(database).Select(static clan => clan.Id))
        {
            long opponent = WarGames.GetOpponent(clan, game);
            WarScore[] scores = WarGames.GetScores(database, game, now, clan, opponent);
            if (!scores.Any(score => score.Clan == clan)) continue;
            (int[] won, int lost) = WarGames.CountStages(scores, clan);
            int pointsBefore = GetPoints(database, clan, game), stageLead = won.Length - lost;
            int gain = (int)(Control.Float("LP_FACTOR") * (PointsPerStage * stageLead + (stageLead > 0 ? PointsForWin : stageLead < 0
                ? PointsForLoss : 0)));
            Store.Execute(database, "INSERT INTO warResult VALUES ($1, $2, $3, $4, $5, $6, $7, $8, $9)", game,
                clan, opponent, won.Length, lost, pointsBefore, Math.Max(pointsBefore + gain, 0),
                string.Join(' ', won), scores.Count(score => score.Clan == clan));
        }
    }

    /// <summary>A clan's ladder points at the start of a war. A new season reduces high values.</summary>
    public static int GetPoints(SqliteConnection database, long clan, int game)
    {
        WarResult last = Read(database, Select + "clan = $1 AND game < $2 ORDER BY game DESC LIMIT 1", clan, game).FirstOrDefault();
        return last.Game == 0 ? Control.Int("START_LP_POINT")
            : WarSchedule.GetSeason(last.Game) == WarSchedule.GetSeason(game) ? last.Points : GetGrade(last.Points).Int("RESET_LP");
    }

    public static TableRow GetGrade(int points) => Grades.First(row => points <= row.Int("MAX_LP"));

    /// <summary>
    /// The results of the player's clans in the wars in which the player took part, oldest first. If the player has played for several
    /// clans in one war, the current one is first.
    /// </summary>
    public static List<WarResult> PlayedBy(SqliteConnection database, long player, int firstGame, int lastGame) =>
        Read(database, Select + """
        game BETWEEN $2 AND $3
            AND EXISTS (SELECT 1 FROM warScore WHERE warScore.game = own.game AND warScore.clan = own.clan AND player = $1)
            ORDER BY game, clan IN (SELECT clan FROM clanMember WHERE player = $1) DESC, clan
        """, player, firstGame, lastGame);

    /// <summary>A clan's results in a season, latest war first.</summary>
    public static List<WarResult> GetResults(SqliteConnection database, int season, long clan) =>
        Read(database, Select + "game BETWEEN $1 AND $2 AND clan = $3 ORDER BY game DESC", WarSchedule.GetFirstGame(season),
            WarSchedule.GetLastGame(season), clan);

    /// <summary>The last result of each clan in a season, best clan first. Deleted clans are left out.</summary>
    public static List<WarResult> GetRanking(SqliteConnection database, int season) => Read(database, Select + """
        game = (SELECT max(game) FROM warResult WHERE clan = own.clan AND game BETWEEN $1 AND $2)
            AND clan IN (SELECT id FROM clan) ORDER BY points DESC, clan
        """, WarSchedule.GetFirstGame(season), WarSchedule.GetLastGame(season));

    static List<WarResult> Read(SqliteConnection database, string sql, params object[] values)
    {
        using SqliteCommand select = Store.CreateCommand(database, sql, values);
        using SqliteDataReader rows = select.ExecuteReader();
        var results = new List<WarResult>();
        while (rows.Read())
            results.Add(new WarResult(rows.GetInt32(0), rows.GetInt64(1), rows.GetInt64(2), rows.GetInt32(3), rows.GetInt32(4),
                rows.GetInt32(5), rows.GetInt32(6),
                [.. rows.GetString(7).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)], rows.GetInt32(8)));
        return results;
    }
}
