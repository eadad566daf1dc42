namespace Plumefrolic.Server;

/// <summary>A rival in a player's tour.</summary>
/// <param name="Player">Below 0 for house players.</param>
/// <param name="Tour">The rival's own tour.</param>
/// <param name="Team">The golfers who played.</param>
sealed record TourRival(long Player, string Name, long Tour, TourResult Result, IReadOnlyList<byte> Team)
{
    const float EarlyFinisherShare = 0.4f;

    public static TourRival Of(long player, string name, TOUR_INFO tour) =>
        new(player, name, tour.tourUniqueId, TourResult.BestOf(tour), tour.charDeck[..tour.charCnt]);

    /// <summary>
    /// Some house players have finished before the tour begins, the others during the day. Each of them always gets the same result. If
    /// there are fewer places, the latest ones are left out.
    /// </summary>
    public static IEnumerable<TourRival> OfHouse(TourPeriod period, int count, DateTime now) =>
        Enumerable.Range(0, SIZE_DEFINE.MAX_TOUR_RANK_COUNT)
            .Select(number => OfHouse(period, number)).OrderBy(static rival => rival.FinishTime).Take(count)
            .Select(rival => now >= rival.FinishTime ? rival.Rival : rival.Rival with { Result = TourResult.None });

    static (TourRival Rival, DateTime FinishTime) OfHouse(TourPeriod period, int number)
    {
        var random = new Random(StableHash(period.Id, number));
        HousePlayer player = HousePlayers.All[(period.HouseDraw + number * 2) % HousePlayers.All.Length];
        int level = ((int)period.Grade - 1) * 3 + 3 - period.Tier;
        var result = TourResult.CreateRandom(random, 5f - 0.7f * level);
        float dayFraction = Math.Max(0f, (random.NextSingle() - EarlyFinisherShare) / (1f - EarlyFinisherShare));
        return (new TourRival(player.Key, player.Name, period.GetRivalId(number), result, [(byte)player.Golfer]),
            period.Start + (period.End - period.Start) * dayFraction);
    }

    /// <summary>The built-in hash codes differ from run to run.</summary>
    static int StableHash(long id, int rival) => unchecked((int)(id * 31 + rival * 7919 ^ id >> 32));
}
