namespace Plumefrolic.Server;

/// <summary>A team in the ranking of a season.</summary>
sealed record TeamEntry(long Player, string Name, eCHAR_TYPE Leader, int Points)
{
    const int EasiestHouse = 760, PointsALevel = 33, Form = 90, Paces = 7;

    /// <summary>House teams keep to what they can do, but each has its ups and downs from season to season, at its own pace.</summary>
    public static TeamEntry OfHouse(HousePlayer player, int season) => new(player.Key, player.Name, player.Golfer,
        EasiestHouse + player.Level * PointsALevel + (int)(Form * Math.Sin(season * (player.Number % Paces + 1) + player.Number)));

    /// <summary>How a house team stands in a season, and the best of all its seasons until then.</summary>
    public static TEAMRANKING_INFO InfoOfHouse(HousePlayer player, int season)
    {
        var info = new TEAMRANKING_INFO { ladderPoint = OfHouse(player, season).Points, bestRank = int.MaxValue };
        for (int past = Math.Min(season, 1); past <= season; past++)
        {
            int points = OfHouse(player, past).Points;
            info.bestLadderPoint = Math.Max(info.bestLadderPoint, points);
            info.bestRank = Math.Min(info.bestRank, TeamRanking.PlaceIn([.. HousePlayers.All.Select(other => OfHouse(other, past))], player.Key, points));
        }
        return info;
    }
}
