using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>The web pages about ranked matches: current and past rankings, and the statistics of players.</summary>
sealed class MatchPages(Store store, MatchRanking ranking, TimeProvider clock) : IWebPages
{
    const int MaxRanks = 200, MaxPlayers = 100, ChampionCount = 3, ChampionSeasons = 6;

    DateTime Season => MatchRules.SeasonAt(clock.Now);

    public void Map(WebApplication app)
    {
        app.MapGet("/matchRank/{country}/{year:int}/{month:int}/{day:int}/{count:int}",
            (string country, int year, int month, int day, int count) => Rank(country, GetDay(year, month, day), count));
        app.MapGet("/matchRank/generation", DescribeChampions);
        app.MapGet("/userMatchRank/{team}/{player:long}/{cycle}", (long player) => DescribeRank(player));
        app.MapGet("/matchRecord/{year:int}/{month:int}/{day:int}/{player:long}/{team}",
            (int year, int month, int day, long player) => Record(player, GetDay(year, month, day)));
        app.MapPost("/GetMatchGrade", (HttpRequest request) => WebAnswer.To(request, Grades));
    }

    /// <summary>Monthly seasons are identified by day 0.</summary>
    static DateTime GetDay(int year, int month, int day) =>
        year is > 2000 and < 3000 && month is >= 1 and <= 12 && day >= 0 && day <= DateTime.DaysInMonth(year, month)
            ? new DateTime(year, month, Math.Max(day, 1)) : MatchRules.Never;

    /// <summary>
    /// The national ranking contains all players and the house players, but not the house pairs, which come from all over the world.
    /// </summary>
    string Rank(string country, DateTime season, int count) => RecordJson.Write(ranking.Of(MatchRules.SeasonAt(season))
        .Where(entry => country == "GLOBAL" || entry.Player > 0 || HousePlayers.Find(entry.Player) is not null)
        .Take(Math.Clamp(count, 0, MaxRanks))
        .Select(static entry =>
            new { userId = entry.Name, vexaKey = $"{entry.Player}", score = entry.Points, leaderCharIndex = (int)entry.Leader }));

    string DescribeChampions()
    {
        var seasons = new DateTime[ChampionSeasons];
        DateTime season = Season;
        for (int i = 0; i < seasons.Length; i++) seasons[i] = season = MatchRules.SeasonAt(season.AddDays(-1));
        return RecordJson.Write(seasons.Zip(seasons.Select(ranking.Of), static (season, entries) => new
        {
            date = $"{season.Year}/{season.Month}/{season.Day}",
            ranker = entries.Take(ChampionCount)
                .Select(static (entry, index) => new { rank = index + 1, userId = entry.Name, vexaKey = $"{entry.Player}" }),
        }));
    }

    string DescribeRank(long player)
    {
        MatchRankingEntry[] all = ranking.Of(Season);
        int playerRank = 1 + Array.FindIndex(all, entry => entry.Player == player);
        return playerRank == 0 ? "{}" : RecordJson.Write(new { rank = playerRank, totalRankCnt = all.Length });
    }

    string Record(long player, DateTime season)
    {
        MatchRecord record = store.Load(player).Get<MatchStanding>().Records.GetValueOrDefault(season) ?? new MatchRecord();
        return RecordJson.Write(new
        {
            playHoleCnt = record.Holes,
            totalRoundCnt = record.Rounds,
            totalWinCnt = record.Wins,
            totalScore = record.Score,
            totalShotCnt = record.Shots,
            perfectShotCnt = record.Perfect,
            totalFairWayCnt = record.Fairways,
            totalNiceOnGreenCnt = record.Greens,
        });
    }

    string Grades(JsonElement body)
    {
        using SqliteConnection database = store.Open();
        return RecordJson.Write(body.GetProperty("vexaKey").EnumerateArray().Take(MaxPlayers)
            .Select(static player => player.GetInt64()).Select(key =>
            {
                (eMATCH_GRADE grade, eMATCH_GRADE best, int points) = GetStanding(database, key);
                return new { userVexaKey = key, matchGrade = grade, bestGrade = best, ladderPoint = points };
            }));
    }

    static (eMATCH_GRADE Grade, eMATCH_GRADE Best, int Points) GetStanding(SqliteConnection database, long player)
    {
        if (HousePlayers.Find(player) is { } house) return (house.Grade, house.Grade, house.LadderPoint);
        sCACHE_MATCH_INFO info = (Store.Find<MatchStanding>(database, player) ?? new MatchStanding()).Info;
        return (info.grade, info.allTimeBestGrade, info.ladderPoint);
    }
}
