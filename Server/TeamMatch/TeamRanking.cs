using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Everybody who plays team matches in a season: the house's teams, and all players who have played.</summary>
sealed class TeamRanking(Store store)
{
    /// <summary>Some are in the season still, others have begun the next one, or have played several since.</summary>
    const string Players = """
        SELECT standing.player, profile.content,
            CASE standing.content ->> '$.Info.seasonId' WHEN $1 THEN standing.content ->> '$.Info.ladderPoint'
                ELSE coalesce(standing.content ->> ('$.Past.' || $1), standing.content ->> '$.Info.beforeLadderPoint') END
        FROM record standing JOIN record profile ON profile.player = standing.player AND profile.kind = 'Profile'
        WHERE standing.kind = 'TeamStanding' AND ((standing.content ->> '$.Info.seasonId' = $1 AND standing.content ->> '$.Played' > 0)
            OR standing.content ->> '$.LastPlayedSeason' = $1 OR standing.content ->> ('$.Past.' || $1) IS NOT NULL)
        """;

    /// <summary>The best first; among equals, players before the house.</summary>
    public TeamEntry[] Of(int season)
    {
        using SqliteConnection database = store.Open();
        using SqliteCommand select = Store.Command(database, Players, season);
        using SqliteDataReader rows = select.ExecuteReader();
        List<TeamEntry> entries = [.. HousePlayers.All.Select(player => TeamEntry.OfHouse(player, season))];
        while (rows.Read())
        {
            var profile = RecordJson.Read<Profile>(rows.GetString(1));
            entries.Add(new TeamEntry(rows.GetInt64(0), profile.TeamName, profile.Leader, rows.GetInt32(2)));
        }
        return [.. entries.OrderByDescending(static entry => (entry.Points, entry.Player))];
    }

    /// <summary>The place of somebody with so many points.</summary>
    public int PlaceOf(long player, int points, int season) => PlaceIn(Of(season), player, points);

    /// <summary>The same for many: the ranking is read once for all of them.</summary>
    public static int PlaceIn(TeamEntry[] ranked, long player, int points) => 1 + ranked.Count(entry => entry.Player != player && (entry.Points, entry.Player).CompareTo((points, player)) > 0);
}
