namespace Plumefrolic.Server;

/// <summary>A team in the ranking of a season.</summary>
sealed record TeamEntry(long Player, string Name, eCHAR_TYPE Leader, int Points)
{
    const int MinHousePoints = 760, PointsPerLevel = 33, Form = 90, FormRhythms = 7;

    /// <summary>The points of a house team depend on its level, and vary from season to season.</summary>
    public static TeamEntry OfHouse(HousePlayer player, int season) => new(player.Key, player.Name, player.Golfer,
        MinHousePoints + player.Level * PointsPerLevel
            + (int)(Form * Math.Sin(season * (player.Number % FormRhythms + 1) + player.Number)));

    /// <summary>The best points and the best place of a house team in all seasons up to this one.</summary>
    public static (int Points, int Place) BestOfHouse(HousePlayer player, int season)
    {
        (int best, int place) = (0, int.MaxValue);
        for (int past = Math.Min(season, 1); past <= season; past++)
        {
            int points = OfHouse(player, past).Points;
            best = Math.Max(best, points);
            place = Math.Min(place, TeamRanking.PlaceIn([.. HousePlayers.All.Select(other => OfHouse(other, past))], player.Key, points));
        }
        return (best, place);
    }
}
