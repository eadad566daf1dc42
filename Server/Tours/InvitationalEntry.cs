namespace Plumefrolic.Server;

/// <summary>A player's standing in the open invitational.</summary>
/// <param name="Player">Below 0 for house players.</param>
/// <param name="Team">The golfers who play.</param>
readonly record struct InvitationalEntry(long Player, string Name, IReadOnlyList<eCHAR_TYPE> Team, TourResult First, TourResult Second)
{
    const float HouseAverageScore = 2f; // strokes over par

    public int RoundsPlayed => (First.IsPlayed ? 1 : 0) + (Second.IsPlayed ? 1 : 0);
    public int Score => (First.IsPlayed ? First.Score : 0) + (Second.IsPlayed ? Second.Score : 0);
    public int BirdPoint => First.BirdPoint + Second.BirdPoint;

    /// <summary>
    /// House players finish their rounds one after the other in the first days. Each of them always gets the same results.
    /// </summary>
    public static InvitationalEntry OfHouse(InvitationalSeason season, int number, DateTime now)
    {
        var random = new Random(unchecked((int)(season.Start.Ticks / TimeSpan.TicksPerDay) * 61 + number));
        HousePlayer player = HousePlayers.All[number];
        TimeSpan roundDuration = (season.End - season.Start) * random.NextSingle() / 2f;
        TourResult[] rounds = [TourResult.CreateRandom(random, HouseAverageScore), TourResult.CreateRandom(random, HouseAverageScore)];
        for (int round = 0; round < rounds.Length; round++)
            if (now < season.Start + roundDuration * (round + 1)) rounds[round] = TourResult.None;
        return new InvitationalEntry(player.Key, player.Name, [player.Golfer], rounds[0], rounds[1]);
    }
}
