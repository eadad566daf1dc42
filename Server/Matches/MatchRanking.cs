using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Somebody on the boards of ranked matches.</summary>
/// <param name="Leader">The golfer by whom a player is known who has chosen no picture.</param>
sealed record MatchRanked(long Player, string Name, eCHAR_TYPE Leader, int Points);

/// <summary>Who leads in ranked matches: everybody who has played one in a season, and the captains of the house.</summary>
sealed class MatchRanking(Store store, TimeProvider clock)
{
    const int Pairs = 140;

    /// <summary>Among the numbers of house players, far above those who play alone.</summary>
    const int FirstPair = 1000;

    /// <summary>Points of the best pair, what separates one from the next, and how far their form takes them.</summary>
    const int Best = 3600, Step = 25, Form = 40;

    const string AllPlayers = """
        SELECT standing.player, standing.content, profile.content FROM record standing JOIN record profile ON profile.player = standing.player
        WHERE standing.kind = 'MatchStanding' AND profile.kind = 'Profile'
        """;

    /// <summary>How old a board may be by which somebody's place is told: every match at the top asks for one.</summary>
    static readonly TimeSpan Fresh = TimeSpan.FromMinutes(1);

    readonly ConcurrentDictionary<DateTime, (long Since, MatchRanked[] Board)> known = [];

    /// <param name="season">By its first day.</param>
    public MatchRanked[] Of(DateTime season) => Of([season])[0];

    /// <summary>What each player had at the end of a season. Whoever hasn't played in it had what he came with.</summary>
    public Dictionary<long, int> PointsAt(DateTime season) => Players().ToDictionary(static player => player.Player,
        player => player.Standing.Records.TryGetValue(season, out MatchRecord? record) ? record.Points : player.Standing.Info.ladderPoint);

    /// <summary>The boards of several seasons, each by its first day.</summary>
    public MatchRanked[][] Of(DateTime[] seasons)
    {
        List<(long Player, Profile Profile, MatchStanding Standing)> players = Players();
        return [.. seasons.Select(season => Board(season, players))];
    }

    MatchRanked[] Board(DateTime season, List<(long Player, Profile Profile, MatchStanding Standing)> players)
    {
        DateTime now = clock.Now, end = season.AddDays(6.9);
        double days = ((now < end ? now : end) - MatchRules.Never).TotalDays;
        var board = new List<MatchRanked>(HousePlayers.All.Select(player => new MatchRanked(player.Key, player.Name, player.Golfer, player.LadderPoint)));
        board.AddRange(Enumerable.Range(0, Pairs).Select(number => Pair(number, days)));
        foreach ((long player, Profile profile, MatchStanding standing) in players)
            if (standing.Records.TryGetValue(season, out MatchRecord? record)) board.Add(new MatchRanked(player, profile.TeamName, profile.Leader, record.Points));
        return [.. board.OrderByDescending(static entry => entry.Points).ThenBy(static entry => entry.Player)];
    }

    /// <summary>The place that somebody has with these points, from 1: the same as on the board, also among equals.</summary>
    public int PlaceOf(long player, int points, DateTime season)
    {
        if (!known.TryGetValue(season, out (long Since, MatchRanked[] Board) latest) || clock.GetElapsedTime(latest.Since) > Fresh)
            known[season] = latest = (clock.GetTimestamp(), Of(season));
        return 1 + latest.Board.Count(entry => entry.Player != player && (-entry.Points, entry.Player).CompareTo((-points, player)) < 0);
    }

    /// <summary>The captains of the house also play two by two, and those teams are the best.</summary>
    static MatchRanked Pair(int number, double days)
    {
        HousePlayer[] captains = HousePlayers.All;
        HousePlayer first = captains[number % captains.Length];
        string name = $"{first.Name} & {captains[(number * 7 + number / captains.Length + 1) % captains.Length].Name}";
        return new MatchRanked(HouseKey.Of(FirstPair + number, first.Golfer), name, first.Golfer, Best - Step * number + FormOf(number, days));
    }

    static int FormOf(int number, double days) => (int)(Form * Math.Sin(number * 2.4 + days / 3));

    List<(long Player, Profile Profile, MatchStanding Standing)> Players()
    {
        using SqliteConnection database = store.Open();
        using SqliteCommand find = Store.Command(database, AllPlayers);
        using SqliteDataReader found = find.ExecuteReader();
        var players = new List<(long, Profile, MatchStanding)>();
        while (found.Read()) players.Add((found.GetInt64(0), RecordJson.Read<Profile>(found.GetString(2)), RecordJson.Read<MatchStanding>(found.GetString(1))));
        return players;
    }
}
