using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>How all clans stand in a season. A game is counted by the first question after it, once and for all clans.</summary>
sealed class WarLadder
{
    const string Tables = """
        CREATE TABLE IF NOT EXISTS warResult (game INTEGER, clan INTEGER, opponent INTEGER NOT NULL, won INTEGER NOT NULL, lost INTEGER NOT NULL,
            before INTEGER NOT NULL, points INTEGER NOT NULL, stages TEXT NOT NULL DEFAULT '', plays INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (game, clan)) WITHOUT ROWID;
        """;

    /// <summary>For files from before a result told what it pays for.</summary>
    const string Columns = """
        BEGIN; ALTER TABLE warResult ADD COLUMN stages TEXT NOT NULL DEFAULT ''; ALTER TABLE warResult ADD COLUMN plays INTEGER NOT NULL DEFAULT 0; COMMIT
        """;

    const string Select = "SELECT game, clan, opponent, won, lost, before, points, stages, plays FROM warResult AS own WHERE ";

    /// <summary>Ladder points for each stage that a clan has more than the other, for a game won and for one lost.</summary>
    const int Stage = 10, Win = 40, Loss = -20;

    static readonly TableRow Control = TableRow.Read("CLUB_WAR_CONTROL_TABLE")[0];

    static readonly IReadOnlyList<TableRow> Grades = TableRow.Read("CLUB_WAR_GRADE_TABLE");

    readonly Store store;
    readonly TimeProvider clock;

    /// <summary>Games up to this one are counted.</summary>
    int counted;

    public WarLadder(Store store, TimeProvider clock)
    {
        (this.store, this.clock) = (store, clock);
        store.Create(Tables);
        using SqliteConnection database = store.Open();
        if (!Store.Has(database, "warResult", "plays")) store.Create(Columns);
    }

    public async Task Count()
    {
        int last = WarSchedule.LastOver(clock.Now);
        if (last == counted) return;
        await store.Write(Count);
        counted = last;
    }

    /// <summary>Also before somebody of the house leaves a clan, or a clan ends: games that are over are theirs as well.</summary>
    public void Count(SqliteConnection database)
    {
        DateTime now = clock.Now;
        int last = WarSchedule.LastOver(now);
        // a clock was wrong
        if (clock.Latest < DateTime.MaxValue)
            Store.Execute(database, "DELETE FROM warResult WHERE game > $1", WarSchedule.LastOver(clock.Latest));
        int begun = Read(database, Select + "game = (SELECT max(game) FROM warResult)").FirstOrDefault().Game;
        HashSet<int> awaited = [.. WarScores.GamesAfter(database, begun).Select(WarSchedule.SeasonOf)];
        for (int game = begun + 1; game <= last; game++) // older ones concern only who has played in their season, and then stayed away
            if (game > last - 2 * WarSchedule.GamesOfSeason || awaited.Contains(WarSchedule.SeasonOf(game))) Count(database, game, now);
    }

    /// <summary>For who only looks: if the disk takes nothing, he sees how all stood before.</summary>
    public async Task TryCount()
    {
        int last = WarSchedule.LastOver(clock.Now);
        if (last != counted && await store.TryWrite(Count)) counted = last;
    }

    /// <summary>A clan of which nobody has played is left out.</summary>
    static void Count(SqliteConnection database, int game, DateTime now)
    {
        foreach (long clan in ClanRows.All(database).Select(static clan => clan.Id))
        {
            long opponent = WarGames.OpponentOf(clan, game);
            WarScore[] scores = WarGames.ScoresOf(database, game, now, clan, opponent);
            if (!scores.Any(score => score.Clan == clan)) continue;
            (int[] won, int lost) = WarGames.CountStages(scores, clan);
            int before = PointsOf(database, clan, game), lead = won.Length - lost;
            int gain = (int)(Control.Float("LP_FACTOR") * (Stage * lead + (lead > 0 ? Win : lead < 0 ? Loss : 0)));
            Store.Execute(database, "INSERT INTO warResult VALUES ($1, $2, $3, $4, $5, $6, $7, $8, $9)", game,
                clan, opponent, won.Length, lost, before, Math.Max(before + gain, 0),
                string.Join(' ', won), scores.Count(score => score.Clan == clan));
        }
    }

    /// <summary>A clan's ladder points when a game begins. A new season takes everybody back a little.</summary>
    public static int PointsOf(SqliteConnection database, long clan, int game)
    {
        WarResult last = Read(database, Select + "clan = $1 AND game < $2 ORDER BY game DESC LIMIT 1", clan, game).FirstOrDefault();
        return last.Game == 0 ? Control.Int("START_LP_POINT")
            : WarSchedule.SeasonOf(last.Game) == WarSchedule.SeasonOf(game) ? last.Points : GradeOf(last.Points).Int("RESET_LP");
    }

    public static TableRow GradeOf(int points) => Grades.First(row => points <= row.Int("MAX_LP"));

    /// <summary>
    /// What somebody's clans have come to in the games in which he has played for them, the first game first. If he has played for several
    /// in one game, the one that he is in now comes first.
    /// </summary>
    public static List<WarResult> PlayedBy(SqliteConnection database, long player, int firstGame, int lastGame) => Read(database, Select + """
        game BETWEEN $2 AND $3 AND EXISTS (SELECT 1 FROM warScore WHERE warScore.game = own.game AND warScore.clan = own.clan AND player = $1)
            ORDER BY game, clan IN (SELECT clan FROM clanMember WHERE player = $1) DESC, clan
        """, player, firstGame, lastGame);

    /// <summary>What a clan has done in a season, the last game first.</summary>
    public static List<WarResult> RecordsOf(SqliteConnection database, int season, long clan) =>
        Read(database, Select + "game BETWEEN $1 AND $2 AND clan = $3 ORDER BY game DESC", WarSchedule.FirstGameOf(season),
            WarSchedule.LastGameOf(season), clan);

    /// <summary>
    /// The last result of each clan that has played in a season, the best first. Clans that are no more stand in nobody's way.
    /// </summary>
    public static List<WarResult> BoardOf(SqliteConnection database, int season) => Read(database, Select + """
        game = (SELECT max(game) FROM warResult WHERE clan = own.clan AND game BETWEEN $1 AND $2)
            AND clan IN (SELECT id FROM clan) ORDER BY points DESC, clan
        """, WarSchedule.FirstGameOf(season), WarSchedule.LastGameOf(season));

    static List<WarResult> Read(SqliteConnection database, string sql, params object[] values)
    {
        using SqliteCommand select = Store.Command(database, sql, values);
        using SqliteDataReader rows = select.ExecuteReader();
        var found = new List<WarResult>();
        while (rows.Read())
            found.Add(new WarResult(rows.GetInt32(0), rows.GetInt64(1), rows.GetInt64(2), rows.GetInt32(3), rows.GetInt32(4),
                rows.GetInt32(5), rows.GetInt32(6),
                [.. rows.GetString(7).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)], rows.GetInt32(8)));
        return found;
    }
}
