using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// The rounds of clan wars. Those of players are stored, and those of house players are calculated from their data and the time.
/// </summary>
static class WarScores
{
    /// <summary>Each golfer can only play once per war, even if the player changes the clan.</summary>
    public const string Tables = """
        CREATE TABLE IF NOT EXISTS warScore (game INTEGER, player INTEGER, golfer INTEGER, clan INTEGER NOT NULL, stage INTEGER NOT NULL,
            score INTEGER NOT NULL, PRIMARY KEY (game, player, golfer)) WITHOUT ROWID;
        """;

    const string Select = """
        SELECT clan, player, golfer, stage, score, (SELECT coalesce(sum(birdPoints), 0) FROM warHole WHERE warHole.game = warScore.game
            AND warHole.player = warScore.player AND warHole.golfer = warScore.golfer) FROM warScore WHERE game = $1 
        """;

    /// <summary>The difference in levels that is worth one stroke on a stage.</summary>
    const int LevelsPerStroke = 12;

    /// <summary>The bird points of an average round.</summary>
    const int DefaultPoints = 100;

    public static void Add(SqliteConnection database, int game, WarScore score) => Store.Execute(database,
        "INSERT OR IGNORE INTO warScore VALUES ($1, $2, $3, $4, $5, $6)", game, score.Player, (int)score.Golfer,
        score.Clan, score.Stage, score.Score);

    static List<WarScore> Read(SqliteConnection database, string sql, params object[] values)
    {
        using SqliteCommand select = Store.CreateCommand(database, sql, values);
        using SqliteDataReader rows = select.ExecuteReader();
        var scores = new List<WarScore>();
        while (rows.Read())
            scores.Add(new WarScore(rows.GetInt64(0), rows.GetInt64(1), (eCHAR_TYPE)rows.GetInt32(2), rows.GetInt32(3),
                rows.GetInt32(4), rows.GetInt32(5)));
        return scores;
    }

    /// <summary>The wars after the given one for which players have rounds.</summary>
    public static List<int> GamesAfter(SqliteConnection database, int game)
    {
        using SqliteCommand select = Store.CreateCommand(database, "SELECT DISTINCT game FROM warScore WHERE game > $1", game);
        using SqliteDataReader rows = select.ExecuteReader();
        var games = new List<int>();
        while (rows.Read()) games.Add(rows.GetInt32(0));
        return games;
    }

    public static List<WarScore> OfPlayer(SqliteConnection database, int game, long player) =>
        Read(database, Select + "AND player = $2", game, player);

    public static IEnumerable<WarScore> OfClan(SqliteConnection database, int game, long clan, DateTime now) =>
        Read(database, Select + "AND clan = $2", game, clan)
            .Concat(ClanRows.Of(database, clan).Where(static row => row is { IsHouse: true, IsMember: true })
                .SelectMany(row => OfHouse(row, clan, game, now)));

    /// <summary>The rounds of a house player since joining the clan.</summary>
    public static IEnumerable<WarScore> OfHouse(ClanRow member, long clan, int game, DateTime now)
    {
        HousePlayer player = HousePlayers.Find(member.Player)!;
        int[] stages = WarStages.Of(game);
        (DateTime from, DateTime until) = WarSchedule.GetPlayTime(game);
        for (int round = 0; round < WarStages.PlaysPerGame; round++)
        {
            var random = new Random(StableHash(player.Number, game, round));
            DateTime playTime = from + random.NextDouble() * (until - from);
            if (playTime > now || playTime < member.Since) continue;
            int stage = stages[random.Next(stages.Length)], luck = random.Next(4);
            yield return new WarScore(clan, player.Key, (eCHAR_TYPE)(((int)player.Golfer + round) % 4), stage,
                luck - 1 - player.Level / LevelsPerStroke,
                DefaultPoints + player.Level + random.Next(DefaultPoints));
        }
    }

    /// <summary>Saves the rounds of a house player who leaves a clan, because they are no longer calculated.</summary>
    public static void SaveScores(SqliteConnection database, long clan, ClanRow member, DateTime now)
    {
        if (WarSchedule.At(now).Game is not (> 0 and var game)) return;
        foreach (WarScore score in OfHouse(member, clan, game, now))
        {
            Add(database, game, score);
            foreach (CLUB_WAR_MEMBER_RECORD record in WarHoles.OfHouse(score))
                WarHoles.Put(database, game, score.Player, score.Golfer, record.recordData);
        }
    }

    /// <summary>Must always return the same value, also after a restart.</summary>
    static int StableHash(int player, int game, int round) => (player * 7919 + game) * 31 + round;
}
