namespace Plumefrolic.Server;

/// <summary>A team in the ranking of a season.</summary>
sealed record TeamEntry(long Player, string Name, eCHAR_TYPE Leader, int Points)
{
    const int MinHousePoints = 760, PointsPerLevel = 33, FormRange = 90, FormRhythms = 7;

    /// <summary>The points of a house team depend on its level, and vary from season to season.</summary>
    public static TeamEntry OfHouse(HousePlayer player, int season) => new(player.Key, player.Name, player.Golfer,
        MinHousePoints + player.Level * PointsPerLevel
            + (int)(FormRange * Math.Sin(season * (player.Number % FormRhythms + 1) + player.Number)));

    /// <summary>The best points and the best place of a house team in all seasons up to this one.</summary>
    public static (int Points, int Rank) BestOfHouse(HousePlayer player, int season)
    {
        (int bestPoints, int bestRank) = (0, int.MaxValue);
        for (int pastSeason = Math.Min(season, 1); pastSeason <= season; pastSeason++)
        {
            int points = OfHouse(player, pastSeason).Points;
            bestPoints = Math.Max(bestPoints, points);
            bestRank = Math.Min(bestRank,
                TeamRanking.GetRankIn([.. HousePlayers.All.Select(other => OfHouse(other, pastSeason))], player.Key, points));
        }
        return (bestPoints, bestRank);
    }
}
