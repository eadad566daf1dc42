namespace Plumefrolic.Server;

/// <summary>
/// Matches in which house players attack a team while its player is away, two a day. The same opponents always come, and always play the
/// same.
/// </summary>
static class HouseAttacks
{
    const int AttacksPerDay = 2, HoleCount = 9, AttackerCount = 12, DayFactor = 10;

    const double TieProbability = 0.3, PointsForOneMore = 2500.0;

    /// <summary>The matches since the season began, the latest first.</summary>
    /// <param name="points">The player's points at the beginning of the season.</param>
    public static IEnumerable<TeamRecord> Of(Account defender, int points, int season, DateTime start, DateTime now)
    {
        HousePlayer[] attackers =
            [.. HousePlayers.All.OrderBy(house => Math.Abs(TeamEntry.OfHouse(house, season).Points - points)).Take(AttackerCount)];
        for (int day = (now.Date - start.Date).Days; day >= 0; day--)
            for (int number = AttacksPerDay - 1; number >= 0; number--)
            {
                var random = new Random(unchecked((int)(defender.Key * 7919 + season * 131 + day * DayFactor + number)));
                DateTime time = start.Date.AddDays(day).AddHours(24.0 * (number + random.NextDouble()) / AttacksPerDay);
                HousePlayer attacker = attackers[random.Next(attackers.Length)];
                if (time > start && time <= now)
                    yield return Play(defender, attacker, TeamEntry.OfHouse(attacker, season).Points, points, time,
                        -1 - (day * DayFactor + number), random);
            }
    }

    static TeamRecord Play(Account defender, HousePlayer attacker, int attackerPoints, int defenderPoints, DateTime time, int id,
        Random random)
    {
        List<int> stages = [.. TeamGrade.Of(defenderPoints).Stages];
        double win = (1.0 - TieProbability) / 2.0 + (attackerPoints - defenderPoints) / PointsForOneMore;
        int[] holeResults = new int[HoleCount];
        int holesPlayed = 0, lead = 0;
        for (; holesPlayed < HoleCount && Math.Abs(lead) <= HoleCount - holesPlayed; holesPlayed++)
            lead += holeResults[holesPlayed] = random.NextDouble() is var sample && sample < win ? 1 : sample < win + TieProbability ? 0
                : -1;
        int stage = stages[random.Next(stages.Count)];
        string record = RecordJson.Write(new
        {
            StageID = stage,
            PlayHoleCount = holesPlayed,
            Blue_Deck = GetDeck(HouseAccounts.Find(attacker.Key)!),
            Red_Deck = GetDeck(defender),
            Blue_Results = holeResults.Select(static hole => GetName(hole)),
            Red_Results = holeResults.Select(static hole => GetName(-hole)),
        });
        eRESULT result = lead > 0 ? eRESULT.WINNER : lead < 0 ? eRESULT.LOSE : eRESULT.DRAW;
        return new TeamRecord(id, attacker.Key, defender.Key, time, result, attackerPoints,
            TeamMatches.GetPointsChange(attackerPoints, defenderPoints, result),
            defenderPoints, record);

        IEnumerable<string> GetDeck(Account team) =>
            TeamDefence.At(team, time, stage, TeamGrade.Of(attackerPoints).HoleCosts).Select(static golfer => $"{golfer}");
    }

    static string GetName(int hole) =>
        hole switch { > 0 => nameof(eRESULT.WINNER), < 0 => nameof(eRESULT.LOSE), _ => nameof(eRESULT.DRAW) };
}
