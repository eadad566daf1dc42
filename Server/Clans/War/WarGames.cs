/*
 * Determines a clan's opponent in a war, collects the scores of both sides and turns them into
 * stages won and lost. The pairing isn't stored but follows from the clan's ID and the war's
 * number, so it can be worked out again later. Describe and GetName supply the details shown with
 * the results.
 */
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>The pairing and the results of a war between two clans.</summary>
static class WarGames
{
    public static long GetOpponent(long clan, int game)
    {
        // Opponents are house clans only, and a house clan never meets itself.
        long[] others = [.. HouseClans.All.Select(static other => other.Id).Where(other => other != clan)];
        // With 4 others, clan 10 meets index 1 in war 3 (13 % 4) and index 2 in war 4.
        return others[(clan + game) % others.Length];
    }

    public static WarScore[] GetScores(SqliteConnection database, int game, DateTime now, params long[] clans) =>
        [.. clans.SelectMany(clan => WarScores.OfClan(database, game, clan, now))];

    /// <summary>
    /// Counts the stages that the clan has won and lost. The clan with more points wins a stage, and a tie counts for neither.
    /// </summary>
    public static (int[] Won, int Lost) CountStages(IEnumerable<WarScore> scores, long clan)
    {
        (int Stage, int Lead)[] leads = [.. scores.GroupBy(static score => score.Stage).Select(stage =>
            (stage.Key, WarStages.Rank(stage).Sum(ranked => ranked.Score.Clan == clan ? ranked.Points : -ranked.Points)))];
        // Won lists the stage numbers, not just their count, because WarPrizes looks up a prize
        // for each.
        return ([.. leads.Where(static stage => stage.Lead > 0).Select(static stage => stage.Stage)],
            leads.Count(static stage => stage.Lead < 0));
    }

    public static CLUB_WAR_CLUB_BASIC Describe(SqliteConnection database, long clan)
    {
        var info = new CLUB_WAR_CLUB_BASIC();
        // A result can outlast its clan, so a deleted clan gives blank details instead of an
        // error.
        if (ClanRows.Find(database, clan) is not { } row) return info;
        (info.clubUniqueId, info.outsideMark, info.insideMark) = (row.Id, row.OutsideMark, row.InsideMark);
        info.clubName.Put(row.Name);
        return info;
    }

    public static string GetName(SqliteConnection database, long player)
    {
        if (HousePlayers.Find(player) is { } house) return house.Name;
        using SqliteCommand select =
            Store.CreateCommand(database,
                "SELECT json_extract(content, '$.TeamName') FROM record WHERE player = $1 AND kind = 'Profile' AND id = 0", player);
        return select.ExecuteScalar() as string ?? "";
    }
}
