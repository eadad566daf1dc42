namespace Plumefrolic.Server;

/// <summary>
/// Matches in which house players attack a team while its player is away, two a day. The same opponents always come, and always play the
/// same.
/// </summary>
static class HouseAttacks
{
    const int VisitsPerDay = 2, Holes = 9, Nearest = 12, DayFactor = 10;

    const double Halved = 0.3, PointsForOneMore = 2500.0;

    /// <summary>The matches since the season began, the latest first.</summary>
    /// <param name="points">The player's points at the beginning of the season.</param>
    public static IEnumerable<TeamRecord> Of(Account defender, int points, int season, DateTime start, DateTime now)
    {
        HousePlayer[] visitors =
            [.. HousePlayers.All.OrderBy(house => Math.Abs(TeamEntry.OfHouse(house, season).Points - points)).Take(Nearest)];
        for (int day = (now.Date - start.Date).Days; day >= 0; day--)
            for (int visit = VisitsPerDay - 1; visit >= 0; visit--)
            {
                var luck = new Random(unchecked((int)(defender.Key * 7919 + season * 131 + day * DayFactor + visit)));
                DateTime at = start.Date.AddDays(day).AddHours(24.0 * (visit + luck.NextDouble()) / VisitsPerDay);
                HousePlayer visitor = visitors[luck.Next(visitors.Length)];
                if (at > start && at <= now)
                    yield return Play(defender, visitor, TeamEntry.OfHouse(visitor, season).Points, points, at,
                        -1 - (day * DayFactor + visit), luck);
            }
    }

    static TeamRecord Play(Account defender, HousePlayer visitor, int attack, int defence, DateTime at, int id, Random luck)
    {
        List<int> stages = [.. TeamGrade.Of(defence).Stages];
        double win = (1.0 - Halved) / 2.0 + (attack - defence) / PointsForOneMore;
        int[] leads = new int[Holes];
        int played = 0, lead = 0;
        for (; played < Holes && Math.Abs(lead) <= Holes - played; played++)
            lead += leads[played] = luck.NextDouble() is var draw && draw < win ? 1 : draw < win + Halved ? 0 : -1;
        int stage = stages[luck.Next(stages.Count)];
        string record = RecordJson.Write(new
        {
            StageID = stage,
            PlayHoleCount = played,
            Blue_Deck = DeckOf(HouseAccounts.Find(visitor.Key)!),
            Red_Deck = DeckOf(defender),
            Blue_Results = leads.Select(static hole => NameOf(hole)),
            Red_Results = leads.Select(static hole => NameOf(-hole)),
        });
        eRESULT result = lead > 0 ? eRESULT.WINNER : lead < 0 ? eRESULT.LOSE : eRESULT.DRAW;
        return new TeamRecord(id, visitor.Key, defender.Key, at, result, attack, TeamMatches.Change(attack, defence, result),
            defence, record);

        IEnumerable<string> DeckOf(Account team) =>
            TeamDefence.At(team, at, stage, TeamGrade.Of(attack).HoleCosts).Select(static golfer => $"{golfer}");
    }

    static string NameOf(int hole) => hole switch { > 0 => nameof(eRESULT.WINNER), < 0 => nameof(eRESULT.LOSE), _ => nameof(eRESULT.DRAW) };
}
