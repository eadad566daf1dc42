using Q4.GAME;

namespace Plumefrolic;

/// <summary>The bird points of a round, and their reasons.</summary>
/// <param name="Bonus">The additional points through the golfers' gear and meals.</param>
public sealed record RoundBirdPoints(IReadOnlyList<BirdPointLine> Lines, int Total, int Bonus)
{
    /// <summary>Creates the points of a round that the server has counted. It reports the bonus as one of the good shots.</summary>
    /// <param name="standing">The line for the player's grade or division. It gets the points that remain after the good shots.</param>
    public static RoundBirdPoints FromServer(float total, IReadOnlyList<SHOT_POINT_CNT> counts, BirdPointLine? standing = null)
    {
        int bonus = counts.Where(static entry => entry.type == eSHOT_COMPENSATION.BIRDPOINT_ABILITY).Sum(static entry => entry.cnt);
        int pointsWithoutBonus = Math.Max((int)total - bonus, 0);
        List<BirdPointLine> lines = CreateLines(counts.Select(static entry => (entry.type, (int)entry.cnt)));
        // The rank of a master may have changed since because of other players, and with it the points.
        if (standing is not null) lines.Add(standing with { Points = pointsWithoutBonus - lines.Sum(static line => line.Points) });
        return new RoundBirdPoints(lines, pointsWithoutBonus, bonus);
    }

    /// <summary>Calculates the points of an offline round so far. A match that was given up earns nothing for its scores.</summary>
    /// <param name="standing">The points for the player's grade or division.</param>
    public static RoundBirdPoints FromRound(RoundingRecord round, CStage stage, bool hasGivenUp, BirdPointLine? standing = null)
    {
        List<BirdPointLine> lines = CreateLines(InGameDataManager.GetDetailedMyBirdpointCountRecords(round, stage)
            .Where(entry => !hasGivenUp || entry.Kind is < eSHOT_COMPENSATION.PAR or > eSHOT_COMPENSATION.HOLEINONE));
        if (standing is not null) lines.Add(standing);
        return new RoundBirdPoints(lines, (int)lines.Sum(static line => line.Points), 0);
    }

    /// <summary>Adapts the points to those that the server has paid. The bonus of a meal may have ended during the round.</summary>
    public RoundBirdPoints WithPaidPoints(int points) => new(Lines, Math.Min(Total, points), Math.Max(points - Total, 0));

    static List<BirdPointLine> CreateLines(IEnumerable<(eSHOT_COMPENSATION Kind, int Count)> earned) =>
    [
        .. earned.Where(static entry => entry.Count > 0 && CGamePoint.GetGamePointValue(entry.Kind) > 0f).Select(static entry =>
            new BirdPointLine(CTextData.GetText(CConst.GPSHOTRESULTTEXT[(int)entry.Kind]), entry.Count,
                entry.Count * CGamePoint.GetGamePointValue(entry.Kind))),
    ];
}
