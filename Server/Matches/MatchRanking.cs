using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Somebody on the boards of ranked matches.</summary>
readonly record struct MatchRanked(long Player, string Name, int Points);

/// <summary>Who leads in ranked matches: everybody who has played one in a season, and the captains of the house.</summary>
sealed class MatchRanking(Store store, TimeProvider clock)
{
    const int HouseTeams = 200;

    /// <summary>Points of the best team of the house, what separates one from the next, and how far their form takes them.</summary>
    const int Best = 3600, Step = 17, Form = 60;

    const string AllPlayers = """
        SELECT standing.player, standing.content, profile.content FROM record standing JOIN record profile ON profile.player = standing.player
        WHERE standing.kind = 'MatchStanding' AND profile.kind = 'Profile'
        """;

    /// <param name="season">By its first day.</param>
    public MatchRanked[] Of(DateTime season)
    {
        DateTime now = clock.Now, end = season.AddDays(6.9);
        IEnumerable<MatchRanked> house = Enumerable.Range(0, HouseTeams).Select(number => House(number, now < end ? now : end));
        return [.. house.Concat(Players(season)).OrderByDescending(static entry => entry.Points).ThenBy(static entry => entry.Player)];
    }

    /// <summary>The place that somebody has with these points, from 1.</summary>
    public int PlaceOf(long player, int points, DateTime season) =>
        1 + Of(season).Count(entry => entry.Player != player && entry.Points > points);

    /// <summary>The captains lead teams of their own, and then two by two.</summary>
    static MatchRanked House(int number, DateTime now)
    {
        (string Name, eCHAR_TYPE _)[] captains = HousePlayers.All;
        string name = captains[number % captains.Length].Name;
        if (number >= captains.Length) name = $"{name} & {captains[(number * 7 + number / captains.Length) % captains.Length].Name}";
        double days = (now - MatchRules.Never).TotalDays;
        return new MatchRanked(-1 - number, name, Best - Step * number + (int)(Form * Math.Sin(number * 2.4 + days / 3)));
    }

    IEnumerable<MatchRanked> Players(DateTime season)
    {
        using SqliteConnection database = store.Open();
        using SqliteCommand find = Store.Command(database, AllPlayers);
        using SqliteDataReader found = find.ExecuteReader();
        var players = new List<MatchRanked>();
        while (found.Read())
            if (RecordJson.Read<MatchStanding>(found.GetString(1)).Records.TryGetValue(season, out MatchRecord? record))
                players.Add(new MatchRanked(found.GetInt64(0), RecordJson.Read<Profile>(found.GetString(2)).TeamName, record.Points));
        return players;
    }
}
